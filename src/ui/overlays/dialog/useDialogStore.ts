import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { create } from 'zustand';
import type { ColorTone } from '@/shared/color-tone';
import { cancelDisplaced } from '../cancelOnce';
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
  /** Seconds during which the user can only read. */
  countdownSeconds?: number;
  /** Its first "[seconds]" gives way to the seconds left. */
  countdownText?: string;
  buttonOrder?: 'cancel-left' | 'confirm-left';
  destructiveConfirm?: boolean;
  theme?: ColorTone;
  /**
   * For what concerns the app and not its user, or would be lost without an answer: neither a sign-out nor
   * a tapped notice closes the dialog.
   */
  outlivesSession?: boolean;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  /** The dialog waits for it and stays open when it fails. */
  onConfirm?: () => unknown;
  /** Also runs when the dialog is closed or replaced by anyone but its user. */
  onCancel?: () => void;
};

type DialogState = {
  visible: boolean;
  options: DialogOptions | null;
  /** The confirm action of the shown dialog is running; its spinner goes only with the dialog. */
  isConfirming: boolean;
  /** What has been toasted about the last try to confirm the shown dialog. */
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
    // The copy tells this showing from another one with the same options.
    set({ visible: true, options: { ...options }, isConfirming: false, failureText: null });
    if (displaced) leaveUnanswered(displaced, isConfirming);
  },

  hideDialog: () => set({ visible: false, options: null }),
}));

/** For whoever closes a dialog that the user has not answered. */
export function closeDialog(): void {
  const { options, isConfirming, hideDialog } = useDialogStore.getState();
  hideDialog();
  if (options) leaveUnanswered(options, isConfirming);
}

/** For whoever leads away from the page that asks. */
export function leaveDialog(): void {
  if (!useDialogStore.getState().options?.outlivesSession) closeDialog();
}

closeAtSignOut(leaveDialog);

/** What is being confirmed is answered by its own action. */
function leaveUnanswered(options: DialogOptions, isConfirming: boolean): void {
  if (!isConfirming) cancelDisplaced(options);
}
