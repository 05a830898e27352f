let suppressedUntil = 0;

/** Whoever has just agreed to an update is not asked again while it is on its way. */
export function suppressVersionAutoPresent(ms = 60_000): void {
  suppressedUntil = Math.max(suppressedUntil, Date.now() + ms);
}

export function isVersionAutoPresentSuppressed(): boolean {
  return Date.now() < suppressedUntil;
}

export function resetVersionAutoPresentGate(): void {
  suppressedUntil = 0;
}
