import { BaseEditDialog } from '@/ui/overlays/editDialog/BaseEditDialog';
import { OptionGridWidget } from '@/ui/pickers/OptionGridWidget';
import type { PickerOption } from '@/ui/pickers/pickerCards';
import type { FieldEditDialogProps } from './types';

type OptionGridEditDialogProps = FieldEditDialogProps<string> & {
  options: readonly PickerOption<string>[];
};

export function OptionGridEditDialog({
  initialValue,
  onConfirm,
  options,
  ...rest
}: OptionGridEditDialogProps) {
  return (
    <BaseEditDialog
      {...rest}
      usePortal
      layout="wide"
      initialValue={initialValue ?? ''}
      onConfirm={onConfirm}
      isDisabled={(value, isSubmitting) => isSubmitting || value === ''}
    >
      {({ value, setValue, isSubmitting }) => (
        <OptionGridWidget
          value={value}
          onChange={setValue}
          options={options}
          disabled={isSubmitting}
        />
      )}
    </BaseEditDialog>
  );
}
