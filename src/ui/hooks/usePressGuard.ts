import { useCallback, useRef } from 'react';

/**
 * Gives `guard(work)`: work started while the last one still runs is dropped. The mark is a plain
 * cell, because a second press can arrive before the first one has been drawn.
 */
export function usePressGuard() {
  const isBusy = useRef(false);
  return useCallback(async (work: () => unknown): Promise<void> => {
    if (isBusy.current) return;
    isBusy.current = true;
    try {
      await work();
    } finally {
      isBusy.current = false;
    }
  }, []);
}
