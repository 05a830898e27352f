import { create } from 'zustand';
import { ownValue } from '@/shared/util/values';

type GlobalFunction = (...args: unknown[]) => unknown;

type AppState = {
  isStatusBarHidden: boolean;
  setIsStatusBarHidden: (hidden: boolean) => void;
  /**
   * Whether the bottom bar is locked. A text also locks it and is shown when the user taps the bar.
   */
  isBottomBarDisabled: boolean | string;
  setIsBottomBarDisabled: (disabled: boolean | string) => void;
  globalFunctions: Record<string, GlobalFunction>;
  registerGlobalFunction: (name: string, run: GlobalFunction) => void;
};

/** The placeholder for a global function that hasn't been registered yet. */
export const FN_NEED_REGISTER: GlobalFunction = () => {
  if (__DEV__) throw new Error('This function needs to be registered first');
};

export const useAppStore = create<AppState>()((set, get) => ({
  isStatusBarHidden: false,
  setIsStatusBarHidden: (isStatusBarHidden) => set({ isStatusBarHidden }),
  isBottomBarDisabled: false,
  setIsBottomBarDisabled: (isBottomBarDisabled) => set({ isBottomBarDisabled }),
  globalFunctions: {},
  registerGlobalFunction: (name, run) => {
    const { globalFunctions } = get();
    const existing = ownValue(globalFunctions, name);
    if (existing && existing !== FN_NEED_REGISTER) {
      console.warn(`[useAppStore] "${name}" is registered already; registration skipped`);
      return;
    }
    set({ globalFunctions: { ...globalFunctions, [name]: run } });
  },
}));

export function useGlobalFunction(): Record<string, GlobalFunction> {
  return useAppStore((state) => state.globalFunctions);
}
