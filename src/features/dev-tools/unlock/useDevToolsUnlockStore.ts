import { create } from 'zustand';

type DevToolsUnlockState = { unlocked: boolean; unlock: () => void; lock: () => void };

/** Not stored on the device, so each start of the app locks the developer tools again. */
export const useDevToolsUnlockStore = create<DevToolsUnlockState>()((set) => ({
  unlocked: false,
  unlock: () => set({ unlocked: true }),
  lock: () => set({ unlocked: false }),
}));

export function useDevToolsUnlocked(): boolean {
  return useDevToolsUnlockStore((state) => state.unlocked);
}
