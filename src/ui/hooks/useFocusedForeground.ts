import { useIsFocused } from 'expo-router';
import { useSyncExternalStore } from 'react';
import { isForeground, onForegroundChange } from '@/platform/device/foreground';

/** True while the page is the one in front and the app is in the foreground: the time to poll. */
export function useFocusedForeground(): boolean {
  const isInForeground = useSyncExternalStore(onForegroundChange, isForeground, isForeground);
  return useIsFocused() && isInForeground;
}
