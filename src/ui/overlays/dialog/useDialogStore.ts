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
  /** For what concerns the app and not its user: a sign-out leaves the dialog open. */
  outlivesSession?: boolean;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  /** The dialog waits for it and stays open when it fails. */
  onConfirm?: () => unknown;
  /** Also runs when a newer dialog takes the place of this one. */
  onCancel?: () => void;
};

type DialogState = {
  visible: boolean;
  options: DialogOptions | null;
  /** The confirm action of the shown dialog is running; its spinner goes only with the dialog. */
  isConfirming: boolean;
  showDialog: (options: DialogOptions) => void;
  hideDialog: () => void;
};

export const useDialogStore = create<DialogState>()((set, get) => ({
  visible: false,
  options: null,
  isConfirming: false,

  showDialog: (options) => {
    const { options: displaced, isConfirming } = get();
    // The copy tells this showing from another one with the same options.
    set({ visible: true, options: { ...options }, isConfirming: false });
    if (displaced) leaveUnanswered(displaced, isConfirming);
  },

  hideDialog: () => set({ visible: false, options: null }),
}));

closeAtSignOut(() => {
  const { options, isConfirming, hideDialog } = useDialogStore.getState();
  if (!options || options.outlivesSession) return;
  hideDialog();
  leaveUnanswered(options, isConfirming);
});

/** What is being confirmed is answered by its own action. */
function leaveUnanswered(options: DialogOptions, isConfirming: boolean): void {
  if (!isConfirming) cancelDisplaced(options);
}
