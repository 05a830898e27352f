import { useSyncExternalStore } from 'react';
import { onForegroundChange } from '@/platform/device/foreground';

export const MINUTE_MS = 60_000;

/**
 * Returns the result of `read`, which runs at the start of each minute. The component renders again
 * only if the result changes.
 */
export function useClock(read: () => string): string {
  return useSyncExternalStore(onMinute, read);
}

function onMinute(listener: () => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tick = () => {
    clearTimeout(timer);
    timer = setTimeout(tick, MINUTE_MS - (Date.now() % MINUTE_MS));
    listener();
  };
  tick();
  const stopWatching = onForegroundChange(tick); // timers pause while a phone sleeps
  return () => {
    stopWatching();
    clearTimeout(timer);
  };
}
