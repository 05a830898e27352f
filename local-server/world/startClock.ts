/**
 * Gives the present time, but none twice. Lists page by the times of their records, so each kind of
 * record has a clock of its own.
 */
export function startClock(): () => number {
  const tick = () => {
    tick.last = Math.max(Date.now(), tick.last + 1);
    return tick.last;
  };
  tick.last = Date.now(); // a 0 is kept now as a whole number, now as a fraction, and so looks changed
  return tick;
}
