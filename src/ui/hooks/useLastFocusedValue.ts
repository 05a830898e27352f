import { useIsFocused } from 'expo-router';
import { useRef } from 'react';

/** Returns the latest value, but stops updating it while the page isn't focused. */
export function useLastFocusedValue<T>(value: T): T {
  const isShown = useIsFocused();
  const last = useRef(value);
  if (isShown) last.current = value;
  return last.current;
}
