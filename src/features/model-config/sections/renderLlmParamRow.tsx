import { StyleSheet, View } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useSpokenValue } from '@/ui/controls/useSpokenValue';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { useTheme } from '@/ui/theme/useTheme';
import { ParamTexts, paramRowStyles } from './ParamTexts';

type LlmParamRowProps = {
  title: string;
  value: string;
  accessibilityLabel: string;
  /** Further taps are ignored until the returned promise settles. */
  onPress: () => unknown;
};

export const renderLlmParamRow = (row: LlmParamRowProps) => <LlmParamRow {...row} />;

function LlmParamRow({ title, value, accessibilityLabel, onPress }: LlmParamRowProps) {
  const { colors } = useTheme();
  const guard = usePressGuard();
  const { control, source } = useSpokenValue(value);
  return (
    <PressableExt
      accessibilityLabel={accessibilityLabel}
      {...control}
      onPress={() => void guard(onPress)}
      style={paramRowStyles.row}
    >
      <View {...source} style={styles.texts}>
        <ParamTexts title={title} text={value} textLines={1} />
      </View>
      <Icon name="chevron-right" size={20} color={colors.textTertiaryOnLight} />
    </PressableExt>
  );
}

const styles = StyleSheet.create({ texts: { flex: 1, flexDirection: 'row' } });
