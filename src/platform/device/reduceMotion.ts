import { AccessibilityInfo } from 'react-native';
import { create } from 'zustand';

/** Loaded on import, so that the setting is usually known before the first animation. */
const useReduceMotionStore = create(() => ({ isReduced: false }));

const remember = (isReduced: boolean) => useReduceMotionStore.setState({ isReduced });
AccessibilityInfo.isReduceMotionEnabled().then(remember, () => {});
AccessibilityInfo.addEventListener('reduceMotionChanged', remember);

/** Whether the user has turned on reduced motion in the system settings. */
export function useReduceMotion(): boolean {
  return useReduceMotionStore((state) => state.isReduced);
}
