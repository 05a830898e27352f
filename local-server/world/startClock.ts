/** Returns a clock that never returns the same time twice, so that lists can be paged by time. */
export function startClock(): () => number {
  const tick = () => {
    tick.last = Math.max(Date.now(), tick.last + 1);
    return tick.last;
  };
  // Not 0, which may be saved as an integer or as a float, so that an unchanged world could seem
  // changed.
  tick.last = Date.now();
  return tick;
}
