import { isSignedOutError } from '@/platform/server/ApiClientError';
import { cancelOnce, cancelSafely } from '../cancelOnce';
import { message } from '../toast/message';
import { type DialogOptions, useDialogStore } from './useDialogStore';

const isShown = (options: DialogOptions) => useDialogStore.getState().options === options;

export async function confirmDialog(options: DialogOptions): Promise<void> {
  const { isConfirming, failureText, hideDialog } = useDialogStore.getState();
  if (!isShown(options) || isConfirming) return;
  if (!options.onConfirm || options.dismissBeforeConfirm) hideDialog();
  else useDialogStore.setState({ isConfirming: true });
  if (failureText) message.withdraw(failureText); // the old toast would look like a new failure

  try {
    await options.onConfirm?.();
  } catch (error) {
    console.debug('[dialog] confirm failed', error);
    if (isSignedOutError(error)) {
      if (isShown(options)) hideDialog();
    } else {
      // The English message of a `TypeError` is for developers.
      const reason = error instanceof Error && !(error instanceof TypeError) ? error.message : '';
      const text = reason.trim() ? reason : '操作失败，请重试';
      message.error(text);
      if (isShown(options)) useDialogStore.setState({ failureText: text });
    }
    if (isShown(options)) useDialogStore.setState({ isConfirming: false });
    else if (!options.dismissBeforeConfirm) cancelSafely(options);
    return;
  }
  if (isShown(options)) hideDialog();
}

export function cancelDialog(options: DialogOptions, isAnswer = true): void {
  if (!isShown(options)) return;
  try {
    cancelOnce(options, isAnswer);
  } finally {
    if (isShown(options)) useDialogStore.getState().hideDialog();
  }
}
