import { useIsFocused } from 'expo-router';
import { useRef } from 'react';

/** The value as it was when the page was last in front. */
export function useShown<T>(value: T): T {
  const isShown = useIsFocused();
  const last = useRef(value);
  if (isShown) last.current = value;
  return last.current;
}
