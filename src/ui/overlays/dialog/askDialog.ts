import { dialog } from './dialog';
import type { DialogOptions } from './useDialogStore';

/** True once the user confirms; false when the dialog goes away in any other way. */
export function askDialog(
  options: Omit<DialogOptions, 'onConfirm' | 'onCancel' | 'dismissBeforeConfirm'>,
): Promise<boolean> {
  return new Promise((resolve) =>
    dialog.confirm({
      ...options,
      dismissBeforeConfirm: true,
      onConfirm: () => resolve(true),
      onCancel: () => resolve(false),
    }),
  );
}
