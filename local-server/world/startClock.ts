/**
 * Returns a clock that never returns the same time twice, because lists are paged by the times of
 * their records. Each kind of record has its own clock.
 */
export function startClock(): () => number {
  const tick = () => {
    tick.last = Math.max(Date.now(), tick.last + 1);
    return tick.last;
  };
  tick.last = Date.now(); // not 0, which may be saved as an integer or a float and look changed
  return tick;
}
