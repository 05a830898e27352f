import { dialog } from './dialog';
import type { DialogOptions } from './useDialogStore';

/** True once the user confirms; false when they cancel or another dialog takes the place. */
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
