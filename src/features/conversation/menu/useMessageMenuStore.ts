import { create } from 'zustand';
import type { MessageMenuTarget } from '../types';

type MessageMenuState = {
  /** What the one open menu of the app is about. */
  target: MessageMenuTarget | null;
  open: (target: MessageMenuTarget) => void;
  close: () => void;
};

export const useMessageMenuStore = create<MessageMenuState>()((set) => ({
  target: null,
  open: (target) => set({ target }),
  close: () => set({ target: null }),
}));
