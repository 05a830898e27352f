import { CardGrid } from './CardGrid';
import type { PickerOption } from './pickerCards';

type OptionGridWidgetProps<Value extends string | number> = {
  value: Value | null | undefined;
  onChange: (value: Value) => void;
  disabled?: boolean;
  options: readonly PickerOption<Value>[];
  columns?: number;
};

export function OptionGridWidget<Value extends string | number>({
  value,
  onChange,
  disabled = false,
  ...grid
}: OptionGridWidgetProps<Value>) {
  return (
    <CardGrid
      {...grid}
      disabled={disabled}
      role="radio"
      isSelected={(option) => option === value}
      onPress={onChange}
    />
  );
}
