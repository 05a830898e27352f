import { create } from 'zustand';

type DevToolsUnlockState = { unlocked: boolean; unlock: () => void; lock: () => void };

/** Locked again with each start of the app. */
export const useDevToolsUnlockStore = create<DevToolsUnlockState>()((set) => ({
  unlocked: false,
  unlock: () => set({ unlocked: true }),
  lock: () => set({ unlocked: false }),
}));

export function useDevToolsUnlocked(): boolean {
  return useDevToolsUnlockStore((state) => state.unlocked);
}
