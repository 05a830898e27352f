import { createInvalidator } from '@/shared/util/timing';

export type Poller = ReturnType<typeof createPoller>;

/**
 * Runs `tick` repeatedly, each time `intervalMs` after the last run has ended. `tick` must not
 * reject, because that would end the polling. `isCurrent` returns false after `stopPolling` or
 * `pollNow`, so that `tick` can discard an outdated result.
 */
export function createPoller(
  tick: (isCurrent: () => boolean) => Promise<unknown>,
  intervalMs: number,
) {
  const invalidateEarlier = createInvalidator();
  let isPolling = false;
  let timer: ReturnType<typeof setTimeout>;

  const schedule = (delayMs: number) => {
    const isCurrent = invalidateEarlier();
    const run = async () => {
      await tick(isCurrent);
      if (isCurrent()) timer = setTimeout(run, intervalMs);
    };
    clearTimeout(timer);
    timer = setTimeout(run, delayMs);
  };

  return {
    isPolling: () => isPolling,
    startPolling: (delayMs = 0) => {
      if (isPolling) return;
      isPolling = true;
      schedule(delayMs);
    },
    stopPolling: () => {
      isPolling = false;
      invalidateEarlier();
      clearTimeout(timer);
    },
    /** Runs the next tick at once, unless polling is stopped. */
    pollNow: () => {
      if (isPolling) schedule(0);
    },
  };
}
