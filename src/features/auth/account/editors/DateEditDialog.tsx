import { dateStringToDate, dayjs } from '@/shared/dates';
import { BaseEditDialog } from '@/ui/overlays/editDialog/BaseEditDialog';
import { DatePickerWidget } from '@/ui/pickers/DatePickerWidget';
import type { DateBounds } from '@/ui/pickers/dateWheels';
import type { FieldEditDialogProps } from './types';

/** The value's format is "YYYY-MM-DD". */
export function DateEditDialog({
  initialValue,
  onConfirm,
  minimumDate,
  maximumDate,
  ...rest
}: FieldEditDialogProps<string> & DateBounds) {
  return (
    <BaseEditDialog
      {...rest}
      usePortal
      initialValue={dateStringToDate(initialValue) ?? new Date()}
      onConfirm={(date) => onConfirm(dayjs(date).format('YYYY-MM-DD'))}
    >
      {({ value, setValue, isSubmitting }) => (
        <DatePickerWidget
          value={value}
          onChange={setValue}
          minimumDate={minimumDate}
          maximumDate={maximumDate}
          disabled={isSubmitting}
        />
      )}
    </BaseEditDialog>
  );
}
