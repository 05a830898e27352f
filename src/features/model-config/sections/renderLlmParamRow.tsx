import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { usePressGuard } from '@/ui/controls/usePressGuard';
import { useTheme } from '@/ui/theme/useTheme';

type LlmParamRowProps = {
  title: string;
  value: string;
  accessibilityLabel: string;
  /** A second press counts only once this has settled. */
  onPress: () => unknown;
};

export const renderLlmParamRow = (row: LlmParamRowProps) => <LlmParamRow {...row} />;

function LlmParamRow({ title, value, accessibilityLabel, onPress }: LlmParamRowProps) {
  const { colors } = useTheme();
  const guard = usePressGuard();
  return (
    <PressableExt
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={() => void guard(onPress)}
      style={styles.row}
    >
      <View style={styles.texts}>
        <Text style={[styles.title, { color: colors.onSurface }]}>{title}</Text>
        <Text numberOfLines={1} style={[styles.value, { color: colors.textSecondaryOnLight }]}>
          {value}
        </Text>
      </View>
      <Icon name="chevron-right" size={20} color={colors.textTertiaryOnLight} />
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 60,
    paddingVertical: 8,
    paddingLeft: 16,
    paddingRight: 12,
  },
  texts: { flex: 1 },
  title: { fontSize: 15, lineHeight: 22, fontWeight: '600' },
  value: { fontSize: 13, lineHeight: 20 },
});
