import { displayDate } from '@/shared/dates';
import { MINUTE_MS, useClock } from '@/ui/hooks/useClock';

/** The date at UTC+8, "YYYY-MM-DD". */
export const useToday = () => useClock(displayDate);

/** A minute late, when the server has the new day as well: this device's clock may be a little fast. */
export const useServerToday = () => useClock(() => displayDate(Date.now() - MINUTE_MS));
