import { dialog } from './dialog';
import type { DialogOptions } from './useDialogStore';

/** Resolves to true if the user confirms, or to false if the dialog closes in any other way. */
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
