import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { routerBackOrReplace } from './routerBackOrReplace';

type HeaderBackButtonProps = {
  onPress?: () => void;
  color?: string;
  containerStyle?: StyleProp<ViewStyle>;
  /** The name used in click analytics. */
  trackName?: string;
};

export function HeaderBackButton({
  onPress,
  color,
  containerStyle,
  trackName = '返回',
}: HeaderBackButtonProps) {
  return (
    <TrackReport name={trackName} event={TrackEventType.Click}>
      <TouchableOpacityExt
        accessibilityLabel="返回"
        style={[styles.button, containerStyle]}
        onPress={() => (onPress ? onPress() : routerBackOrReplace())}
      >
        <Icon family="line" name="arrow-left" size={16} color={color} />
      </TouchableOpacityExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});
