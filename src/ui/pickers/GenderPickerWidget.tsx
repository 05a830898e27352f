import { StyleSheet, View } from 'react-native';
import { PickerCard } from './PickerCard';
import type { PickerOption } from './pickerCards';

type GenderPickerWidgetProps<Value extends string | number> = {
  value: Value | null | undefined;
  onChange: (value: Value) => void;
  disabled?: boolean;
  options: readonly PickerOption<Value>[];
};

export function GenderPickerWidget<Value extends string | number>({
  value,
  onChange,
  disabled = false,
  options,
}: GenderPickerWidgetProps<Value>) {
  return (
    <View style={styles.row} accessibilityRole="radiogroup">
      {options.map((option) => (
        <PickerCard
          key={option.value}
          option={option}
          selected={option.value === value}
          disabled={disabled}
          onPress={() => onChange(option.value)}
          size="large"
          role="radio"
          style={styles.card}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16 },
  card: { flex: 1 },
});
