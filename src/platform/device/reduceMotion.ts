import { AccessibilityInfo } from 'react-native';
import { create } from 'zustand';

/** Asked for when the app starts, so that the answer is there before anything moves. */
const useReduceMotionStore = create(() => ({ isReduced: false }));

const remember = (isReduced: boolean) => useReduceMotionStore.setState({ isReduced });
AccessibilityInfo.isReduceMotionEnabled().then(remember, () => {});
AccessibilityInfo.addEventListener('reduceMotionChanged', remember);

/** Whether the user has asked the system for less movement. */
export function useReduceMotion(): boolean {
  return useReduceMotionStore((state) => state.isReduced);
}
