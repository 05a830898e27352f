import { displayDate } from '@/shared/dates';
import { MINUTE_MS, useClock } from '@/ui/hooks/useClock';

/** Returns the date at UTC+8 as "YYYY-MM-DD". */
export const useToday = () => useClock(displayDate);

/** Like `useToday`, but changes a minute after midnight, in case the device's clock is fast. */
export const useServerToday = () => useClock(() => displayDate(Date.now() - MINUTE_MS));
