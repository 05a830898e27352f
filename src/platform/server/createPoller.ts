import { createTickets } from '@/shared/util/timing';

export type Poller = ReturnType<typeof createPoller>;

/**
 * For what is merged into a list; what is only shown takes `useQuery` with an interval. Runs `tick`
 * again and again, each time `intervalMs` after the last one ended. `isCurrent` tells a tick whether
 * its answer is still wanted: not once polling has stopped or a newer tick has been asked for.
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
    /** For news that is expected. A poll that was stopped stays so. */
    pollNow: () => {
      if (isPolling) begin(0);
    },
  };
}
