import { create } from 'zustand';
import type { MessageMenuTarget } from '../types';

type MessageMenuState = {
  /** The message, item and row actions of the open menu. Only one menu can be open at a time. */
  target: MessageMenuTarget | null;
  open: (target: MessageMenuTarget) => void;
  close: () => void;
};

export const useMessageMenuStore = create<MessageMenuState>()((set) => ({
  target: null,
  open: (target) => set({ target }),
  close: () => set({ target: null }),
}));
