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

/** A checkbox whose label can be pressed as well. */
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
        // The box beside it speaks for both.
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
  // The box is larger than what it shows.
  row: { flexDirection: 'row', alignItems: 'center', marginLeft: -10 },
  label: { height: 44, justifyContent: 'center' },
  text: { fontSize: 15, lineHeight: 22 },
  pressed: { opacity: 0.6 },
});
