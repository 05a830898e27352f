import { useIsFocused } from 'expo-router';
import { useRef } from 'react';

/** Returns the value from the last render in which the page was focused. */
export function useLastFocusedValue<T>(value: T): T {
  const isShown = useIsFocused();
  const last = useRef(value);
  if (isShown) last.current = value;
  return last.current;
}
