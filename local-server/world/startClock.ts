/**
 * Gives the present time, but none twice. Lists page by the times of their records, so each kind of
 * record has a clock of its own.
 */
export function startClock(): () => number {
  let last = 0;
  return () => {
    last = Math.max(Date.now(), last + 1);
    return last;
  };
}
