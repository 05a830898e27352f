import { useEffect, useReducer } from 'react';
import { useFocusedForeground } from '@/ui/hooks/useFocusedForeground';

const MINUTE_MS = 60_000;

/** The device's time as "HH:mm", renewed with each minute while the page is in front. */
export function useHomeClockLabel(): string {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const isShown = useFocusedForeground();

  useEffect(() => {
    if (!isShown) return;
    let timer: ReturnType<typeof setTimeout>;
    const waitForNextMinute = () => {
      timer = setTimeout(
        () => {
          redraw();
          waitForNextMinute();
        },
        MINUTE_MS - (Date.now() % MINUTE_MS),
      );
    };
    waitForNextMinute();
    return () => clearTimeout(timer);
  }, [isShown]);

  const now = new Date();
  return [now.getHours(), now.getMinutes()].map((part) => String(part).padStart(2, '0')).join(':');
}
