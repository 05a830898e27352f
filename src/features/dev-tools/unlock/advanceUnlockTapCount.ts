export const DEV_TOOLS_UNLOCK_TAP_COUNT = 10;
/** If the pause between two taps is longer than this, counting starts again. */
export const DEV_TOOLS_UNLOCK_TAP_RESET_MS = 2000;

/**
 * Returns the new count after a tap at `now`, and whether it is high enough to unlock the developer
 * tools.
 */
export function advanceUnlockTapCount({
  prevCount,
  lastTapAt,
  now,
}: {
  prevCount: number;
  lastTapAt: number;
  now: number;
}): { count: number; reached: boolean } {
  const count = now - lastTapAt > DEV_TOOLS_UNLOCK_TAP_RESET_MS ? 1 : prevCount + 1;
  return { count, reached: count >= DEV_TOOLS_UNLOCK_TAP_COUNT };
}
