import { dismissKeyboard } from '@/ui/controls/dismissKeyboard';
import { closeDialog, type DialogOptions, useDialogStore } from './useDialogStore';

function show(options: DialogOptions): void {
  dismissKeyboard();
  useDialogStore.getState().showDialog(options);
}

export const dialog = {
  confirm: (options: DialogOptions): void =>
    show({ type: 'confirm', showCancel: true, ...options }),
  success: (options: DialogOptions): void =>
    show({ type: 'success', showCancel: false, ...options }),
  error: (options: DialogOptions): void => show({ type: 'error', showCancel: false, ...options }),
  warning: (options: DialogOptions): void =>
    show({ type: 'warning', ...options, showCancel: options.showCancel !== false }),
  info: (options: DialogOptions): void => show({ type: 'default', showCancel: false, ...options }),
  show,
  hide: closeDialog,
};
