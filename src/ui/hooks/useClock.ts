import { useSyncExternalStore } from 'react';
import { onForegroundChange } from '@/platform/device/foreground';

export const MINUTE_MS = 60_000;

/** What `read` makes of the current time; asked each minute, and drawn again when that has changed. */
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
  const stopWatching = onForegroundChange(tick); // timers stand still while a phone sleeps
  return () => {
    stopWatching();
    clearTimeout(timer);
  };
}
