import { useCallback, useRef } from 'react';

/**
 * Returns `guard(work)`, which ignores calls while earlier work is still running. Uses a ref,
 * because a second tap can arrive before the next render.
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
