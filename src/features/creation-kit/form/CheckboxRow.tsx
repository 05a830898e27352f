import { StyleSheet, Text, View } from 'react-native';
import { AppCheckbox } from '@/ui/controls/AppCheckbox';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';

type CheckboxRowProps = {
  label: string;
  checked: boolean;
  onPress: () => void;
  disabled?: boolean;
};

export function CheckboxRow({ label, checked, onPress, disabled = false }: CheckboxRowProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      <AppCheckbox
        checked={checked}
        disabled={disabled}
        onPress={onPress}
        accessibilityLabel={label}
        color={colors.primary}
        uncheckedColor={colors.textMuted}
      />
      <PressableExt
        // Not a second control for screen readers, because the checkbox has the same label.
        accessible={false}
        disabled={disabled}
        onPress={onPress}
        style={({ pressed }) => [styles.label, pressed && styles.pressed]}
      >
        <Text style={[styles.text, { color: colors.onSurface }]}>{label}</Text>
      </PressableExt>
    </View>
  );
}

const styles = StyleSheet.create({
  // The negative margin offsets the padding inside the checkbox.
  row: { flexDirection: 'row', alignItems: 'center', marginLeft: -10 },
  label: { height: 44, justifyContent: 'center' },
  text: { fontSize: 15, lineHeight: 22 },
  pressed: { opacity: 0.6 },
});
