import { AccessibilityInfo } from 'react-native';
import { create } from 'zustand';

/** Loaded when the app starts, so that the setting is known before anything moves. */
const useReduceMotionStore = create(() => ({ isReduced: false }));

const remember = (isReduced: boolean) => useReduceMotionStore.setState({ isReduced });
AccessibilityInfo.isReduceMotionEnabled().then(remember, () => {});
AccessibilityInfo.addEventListener('reduceMotionChanged', remember);

/** Whether the user has asked the system for reduced motion. */
export function useReduceMotion(): boolean {
  return useReduceMotionStore((state) => state.isReduced);
}
