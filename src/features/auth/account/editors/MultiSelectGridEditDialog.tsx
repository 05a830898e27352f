import { BaseEditDialog } from '@/ui/overlays/editDialog/BaseEditDialog';
import { MultiSelectGridWidget } from '@/ui/pickers/MultiSelectGridWidget';
import type { PickerOption } from '@/ui/pickers/pickerCards';
import type { FieldEditDialogProps } from './types';

type MultiSelectGridEditDialogProps = FieldEditDialogProps<string[]> & {
  options: readonly PickerOption<string>[];
  minSelection?: number;
};

export function MultiSelectGridEditDialog({
  initialValue,
  options,
  minSelection = 1,
  ...rest
}: MultiSelectGridEditDialogProps) {
  return (
    <BaseEditDialog
      {...rest}
      usePortal
      layout="wide"
      initialValue={initialValue ?? []}
      isDisabled={(value, isSubmitting) => isSubmitting || value.length < minSelection}
    >
      {({ value, setValue, isSubmitting }) => (
        <MultiSelectGridWidget
          value={value}
          onChange={setValue}
          options={options}
          minSelection={minSelection}
          disabled={isSubmitting}
        />
      )}
    </BaseEditDialog>
  );
}
