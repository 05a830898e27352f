import { View } from 'react-native';
import { SwitchExt } from '@/ui/controls/SwitchExt';
import { ParamTexts, paramRowStyles } from '../sections/ParamTexts';

type VideoToggleRowProps = {
  title: string;
  subtitle: string;
  value: boolean;
  onChange: (value: boolean) => void;
};

export function renderVideoToggleRow({ title, subtitle, value, onChange }: VideoToggleRowProps) {
  return (
    <View style={paramRowStyles.row}>
      <ParamTexts title={title} text={subtitle} textLines={2} />
      <SwitchExt isOn={value} accessibilityLabel={title} onPress={() => onChange(!value)} />
    </View>
  );
}
