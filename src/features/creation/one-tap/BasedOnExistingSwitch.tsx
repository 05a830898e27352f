import { StyleSheet, Text, View } from 'react-native';
import { SwitchExt } from '@/ui/controls/SwitchExt';
import { ClickableInfoTooltip } from '@/ui/display/ClickableInfoTooltip';
import { useTheme } from '@/ui/theme/useTheme';

type BasedOnExistingSwitchProps = {
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
};

export function BasedOnExistingSwitch({
  value,
  onValueChange,
  disabled = false,
}: BasedOnExistingSwitchProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      <Text style={[styles.label, { color: colors.onSurface }]}>基于已有内容修改</Text>
      <ClickableInfoTooltip
        text="勾选后，将基于已有的内容（若有）用AI来按你的思路修改。不勾选则完全重新生成。"
        accessibilityLabel="基于已有内容修改说明"
        iconColor={colors.textMuted}
      />
      <View style={[styles.switch, disabled && styles.disabled]}>
        <SwitchExt
          isOn={value}
          onPress={() => onValueChange(!value)}
          accessibilityLabel="基于已有内容修改"
          disabled={disabled}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  label: { fontSize: 15, lineHeight: 22 },
  switch: { marginLeft: 'auto' },
  disabled: { opacity: 0.45 },
});
