import { dayjs, timeStringToDate } from '@/shared/dates';
import { BaseEditDialog } from '@/ui/overlays/editDialog/BaseEditDialog';
import { TimePickerWidget } from '@/ui/pickers/TimePickerWidget';
import type { FieldEditDialogProps } from './types';

/** The value's format is "HH:mm:ss". */
export function TimeEditDialog({ initialValue, onConfirm, ...rest }: FieldEditDialogProps<string>) {
  return (
    <BaseEditDialog
      {...rest}
      usePortal
      initialValue={timeStringToDate(initialValue)}
      onConfirm={(time) => onConfirm(dayjs(time).format('HH:mm:ss'))}
    >
      {({ value, setValue, isSubmitting }) => (
        <TimePickerWidget value={value} onChange={setValue} disabled={isSubmitting} />
      )}
    </BaseEditDialog>
  );
}
