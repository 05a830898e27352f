import { createTickets } from '@/shared/util/timing';

export type Poller = ReturnType<typeof createPoller>;

/**
 * Runs `tick` repeatedly, each time `intervalMs` after the last run ended. `isCurrent` returns
 * false once the result is no longer wanted, because polling has stopped or a newer tick has
 * started. For data that is merged into a list; otherwise use `useQuery` with an interval.
 */
export function createPoller(
  tick: (isCurrent: () => boolean) => Promise<unknown>,
  intervalMs: number,
) {
  const takeTicket = createTickets();
  let isPolling = false;
  let timer: ReturnType<typeof setTimeout>;

  const begin = (delayMs: number) => {
    const isCurrent = takeTicket();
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
      begin(delayMs);
    },
    stopPolling: () => {
      isPolling = false;
      takeTicket();
      clearTimeout(timer);
    },
    /** Runs the next tick at once, unless polling is stopped. */
    pollNow: () => {
      if (isPolling) begin(0);
    },
  };
}
