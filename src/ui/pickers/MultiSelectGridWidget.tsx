import { CardGrid } from './CardGrid';
import { type PickerOption, toggleSelection } from './pickerCards';

type MultiSelectGridWidgetProps<Value extends string | number> = {
  value: readonly Value[];
  onChange: (value: Value[]) => void;
  disabled?: boolean;
  options: readonly PickerOption<Value>[];
  columns?: number;
  minSelection?: number;
  /** Unlimited if missing or 0. */
  maxSelection?: number;
};

export function MultiSelectGridWidget<Value extends string | number>({
  value,
  onChange,
  disabled = false,
  minSelection = 1,
  maxSelection,
  ...grid
}: MultiSelectGridWidgetProps<Value>) {
  const toggle = (option: Value) => {
    const next = toggleSelection(value, option, { minSelection, maxSelection });
    if (next) onChange(next);
  };
  return (
    <CardGrid
      {...grid}
      disabled={disabled}
      role="checkbox"
      isSelected={(option) => value.includes(option)}
      onPress={toggle}
    />
  );
}
