import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { create } from 'zustand';
import type { ColorTone } from '@/shared/color-tone';
import { cancelSafely } from '../cancelOnce';
import { closeAtSignOut } from '../closeAtSignOut';

export type DialogOptions = {
  type?: 'confirm' | 'success' | 'error' | 'warning' | 'default';
  title?: string;
  content?: ReactNode;
  confirmText?: string;
  cancelText?: string;
  showCancel?: boolean;
  hideConfirm?: boolean;
  /** Whether a tap on the backdrop or the back key cancels. */
  dismissable?: boolean;
  dismissBeforeConfirm?: boolean;
  /** The number of seconds before the user can confirm. */
  countdownSeconds?: number;
  /**
   * The confirm button's text during the countdown. Its first "[seconds]" becomes the seconds left.
   */
  countdownText?: string;
  buttonOrder?: 'cancel-left' | 'confirm-left';
  destructiveConfirm?: boolean;
  theme?: ColorTone;
  /**
   * Keeps the dialog open at sign-out and when a link or notification opens a page. For dialogs
   * about the app itself and those whose answer must not be lost.
   */
  outlivesSession?: boolean;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  /** The dialog closes after this function succeeds, or earlier with `dismissBeforeConfirm`. */
  onConfirm?: () => unknown;
  /**
   * Also runs if other code closes or replaces the dialog before the user answers. `isAnswer` is
   * then false.
   */
  onCancel?: (isAnswer: boolean) => void;
};

type DialogState = {
  visible: boolean;
  options: DialogOptions | null;
  /** Whether the dialog waits for `onConfirm`. Stays true while closing, to keep the spinner. */
  isConfirming: boolean;
  /** The text of the toast about the last failed attempt to confirm the shown dialog. */
  failureText: string | null;
  showDialog: (options: DialogOptions) => void;
  hideDialog: () => void;
};

export const useDialogStore = create<DialogState>()((set, get) => ({
  visible: false,
  options: null,
  isConfirming: false,
  failureText: null,

  showDialog: (options) => {
    const { options: displaced, isConfirming } = get();
    set({ visible: true, options, isConfirming: false, failureText: null });
    if (displaced) cancelUnanswered(displaced, isConfirming);
  },

  hideDialog: () => set({ visible: false, options: null }),
}));

/** Closes the open dialog, if any. Runs its `onCancel`, unless the dialog is being confirmed. */
export function closeDialog(): void {
  const { options, isConfirming, hideDialog } = useDialogStore.getState();
  hideDialog();
  if (options) cancelUnanswered(options, isConfirming);
}

/** Closes the open dialog, unless it has `outlivesSession`. */
export function closeSessionDialog(): void {
  if (!useDialogStore.getState().options?.outlivesSession) closeDialog();
}

closeAtSignOut(closeSessionDialog);

/**
 * Runs `onCancel`, unless the user has confirmed and the action is still running. In that case,
 * `confirmDialog` runs it if the action fails.
 */
function cancelUnanswered(options: DialogOptions, isConfirming: boolean): void {
  if (!isConfirming) cancelSafely(options);
}
