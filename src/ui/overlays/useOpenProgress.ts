import { useEffect } from 'react';
import { Easing, useSharedValue, withTiming } from 'react-native-reanimated';

export const OVERLAY_CLOSE_MS = 200;

/** Returns a value that runs from 0 to 1 as a layer opens, and back as it closes. */
export function useOpenProgress(isOpen: boolean, enterMs = 280) {
  const progress = useSharedValue(0);
  useEffect(() => {
    progress.value = withTiming(isOpen ? 1 : 0, {
      duration: isOpen ? enterMs : OVERLAY_CLOSE_MS,
      easing: isOpen ? Easing.out(Easing.cubic) : Easing.in(Easing.quad),
    });
  }, [isOpen]);
  return progress;
}
