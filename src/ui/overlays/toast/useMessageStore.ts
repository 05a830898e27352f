import { create } from 'zustand';
import { nextTick } from '@/shared/util/timing';
import { closeAtSignOut } from '../closeAtSignOut';

export const MESSAGE_DEDUPE_WINDOW_MS = 1000;

export type ToastType = 'success' | 'info' | 'warning' | 'error' | 'loading';

export type ToastOptions = {
  /** Makes the toast look like a notification. */
  title?: string;
  created_at?: number;
  /** The time on the screen in milliseconds. -1 means no limit. */
  duration?: number;
  showDismiss?: boolean;
  /** False shows the toast even if it repeats the last text. */
  dedupe?: boolean;
  onPress?: () => void;
};

export type ToastMessageInfo = ToastOptions & { message: string; type: ToastType };

type MessageState = {
  messageInfo: ToastMessageInfo | null;
  visible: boolean;
  showMessage: (info: ToastMessageInfo) => void;
  hideMessage: () => void;
  /** Hides this toast unless a newer one has replaced it. */
  withdrawMessage: (info: ToastMessageInfo) => void;
};

let newest: ToastMessageInfo | null = null;
let lastAccepted: { text: string; at: number } | null = null;

export const useMessageStore = create<MessageState>()((set, get) => ({
  messageInfo: null,
  visible: false,

  showMessage: (info) => {
    const now = Date.now();
    const isRepeat =
      lastAccepted?.text === info.message && now - lastAccepted.at < MESSAGE_DEDUPE_WINDOW_MS;
    if (isRepeat && info.dedupe !== false) return;

    lastAccepted = { text: info.message, at: now };
    newest = info;
    set({ visible: false, messageInfo: null });
    void nextTick(() => {
      if (newest === info) set({ visible: true, messageInfo: info });
    });
  },

  hideMessage: () => {
    newest = null;
    lastAccepted = null;
    set({ visible: false, messageInfo: null });
  },

  withdrawMessage: (info) => {
    if (newest === info) get().hideMessage();
  },
}));

// Hides loading toasts and notifications at sign-out, because they concern only the user who was
// signed in. Other toasts stay, because they may report the sign-out itself.
closeAtSignOut(() => {
  if (newest?.type === 'loading' || newest?.title) useMessageStore.getState().hideMessage();
});
