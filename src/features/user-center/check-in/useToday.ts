import { displayDate } from '@/shared/dates';
import { MINUTE_MS, useClock } from '@/ui/hooks/useClock';

/** Returns the date at UTC+8 as "YYYY-MM-DD". */
export const useToday = () => useClock(displayDate);

/** Changes one minute after midnight, in case the device's clock is ahead of the server's. */
export const useServerToday = () => useClock(() => displayDate(Date.now() - MINUTE_MS));
