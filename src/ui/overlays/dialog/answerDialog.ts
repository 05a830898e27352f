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
    if (!isSignedOutError(error)) {
      const text = describeFailure(error);
      message.error(text);
      if (isShown(options)) {
        useDialogStore.setState({ failureText: text, isConfirming: false });
        return;
      }
    }
    if (isShown(options)) hideDialog();
    if (!options.dismissBeforeConfirm) cancelSafely(options);
    return;
  }
  if (isShown(options)) hideDialog();
}

function describeFailure(error: unknown): string {
  // The English message of a `TypeError` is for developers.
  const reason = error instanceof Error && !(error instanceof TypeError) ? error.message : '';
  return reason.trim() ? reason : '操作失败，请重试';
}

export function cancelDialog(options: DialogOptions, isAnswer = true): void {
  if (!isShown(options)) return;
  try {
    cancelOnce(options, isAnswer);
  } finally {
    if (isShown(options)) useDialogStore.getState().hideDialog();
  }
}
