import { useEffect, useReducer } from 'react';
import { displayDate, getStartOfDayTimestampMs } from '@/shared/dates';

const DAY_MS = 86_400_000;

/** The date at UTC+8, "YYYY-MM-DD"; draws again when it changes. */
export function useToday(): string {
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);
  // After each drawing: a timer that came a moment early has to be followed by another one.
  useEffect(() => {
    const timer = setTimeout(drawAgain, getStartOfDayTimestampMs() + DAY_MS - Date.now());
    return () => clearTimeout(timer);
  });
  return displayDate();
}
