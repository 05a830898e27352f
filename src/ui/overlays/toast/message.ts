import { connectNotice } from '@/platform/notice';
import {
  type ToastMessageInfo,
  type ToastOptions,
  type ToastType,
  useMessageStore,
} from './useMessageStore';

function show(type: ToastType, text: string, options?: ToastOptions): ToastMessageInfo {
  const info = { ...options, message: text, type };
  useMessageStore.getState().showMessage(info);
  return info;
}

function showLoading(text: string, options?: ToastOptions): ToastMessageInfo {
  return show('loading', text, { duration: -1, showDismiss: false, ...options });
}

export const message = {
  loading: (text = 'Loading...', options?: ToastOptions): void => void showLoading(text, options),
  success: (text: string, options?: ToastOptions): void => void show('success', text, options),
  error: (text: string, options?: ToastOptions): void => void show('error', text, options),
  warning: (text: string, options?: ToastOptions): void => void show('warning', text, options),
  info: (text: string, options?: ToastOptions): void => void show('info', text, options),
  /** Returns the toast, so that the caller can withdraw it. */
  notify: (text: string, options?: ToastOptions): ToastMessageInfo => show('info', text, options),
  destroy: (): void => useMessageStore.getState().hideMessage(),
  withdraw: (text: string): void => {
    const { messageInfo, hideMessage } = useMessageStore.getState();
    if (messageInfo?.message === text) hideMessage();
  },
};

/**
 * Shows a loading toast while `work` runs. Hides only that toast, so that an error shown by the
 * server client in the meantime stays on the screen.
 */
export async function withLoading<T>(text: string, work: () => T | Promise<T>): Promise<T> {
  const info = showLoading(text, { dedupe: false });
  try {
    return await work();
  } finally {
    useMessageStore.getState().withdrawMessage(info);
  }
}

connectNotice(message);
