import { dismissKeyboard } from '@/ui/controls/dismissKeyboard';
import { cancelDialog } from './answerDialog';
import { closeDialog, type DialogOptions, useDialogStore } from './useDialogStore';

/** Returns a function that cancels this dialog if it is still open. */
function show(options: DialogOptions): () => void {
  dismissKeyboard();
  // Copied, because this object identifies the dialog, and a later call may pass the same one.
  const shown = { ...options };
  useDialogStore.getState().showDialog(shown);
  return () => cancelDialog(shown, false);
}

export const dialog = {
  confirm: (options: DialogOptions) => show({ type: 'confirm', showCancel: true, ...options }),
  success: (options: DialogOptions) => show({ type: 'success', showCancel: false, ...options }),
  error: (options: DialogOptions) => show({ type: 'error', showCancel: false, ...options }),
  warning: (options: DialogOptions) =>
    show({ type: 'warning', ...options, showCancel: options.showCancel !== false }),
  info: (options: DialogOptions) => show({ type: 'default', showCancel: false, ...options }),
  show,
  hide: closeDialog,
};
