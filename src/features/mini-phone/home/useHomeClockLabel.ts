import { useClock } from '@/ui/hooks/useClock';

/** Returns the device's time as "HH:mm". */
export const useHomeClockLabel = () => useClock(readLabel);

function readLabel(): string {
  const now = new Date();
  return [now.getHours(), now.getMinutes()].map((part) => String(part).padStart(2, '0')).join(':');
}
