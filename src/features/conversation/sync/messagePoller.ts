export type MessagePoller = ReturnType<typeof createMessagePoller>;

/** Runs `tick` at once and then again and again, each time `intervalMs` after the last one ended. */
export function createMessagePoller(tick: () => Promise<unknown>, intervalMs: number) {
  /** Ticks of a former chain end without a successor. */
  let chain: object | undefined;
  let timer: ReturnType<typeof setTimeout>;

  const begin = () => {
    const mine = {};
    chain = mine;
    const run = async () => {
      await tick();
      if (chain === mine) timer = setTimeout(run, intervalMs);
    };
    timer = setTimeout(run, 0);
  };
  const stopPolling = () => {
    chain = undefined;
    clearTimeout(timer);
  };

  return {
    startPolling: () => {
      if (!chain) begin();
    },
    stopPolling,
    /** For news that is expected. A poll that was stopped stays so. */
    pollNow: () => {
      if (!chain) return;
      clearTimeout(timer);
      begin();
    },
  };
}
