import { useIsFocused } from 'expo-router';
import { useSyncExternalStore } from 'react';
import { isForeground, onForegroundChange } from '@/platform/device/foreground';

/** Returns whether the page is focused and the app is in the foreground. */
export function useFocusedForeground(): boolean {
  const isInForeground = useSyncExternalStore(onForegroundChange, isForeground, isForeground);
  return useIsFocused() && isInForeground;
}
