let suppressedUntil = 0;

/** Stops automatic update dialogs for a while, because the user has just accepted an update. */
export function suppressVersionAutoPresent(ms = 60_000): void {
  suppressedUntil = Math.max(suppressedUntil, Date.now() + ms);
}

export function isVersionAutoPresentSuppressed(): boolean {
  return Date.now() < suppressedUntil;
}

export function resetVersionAutoPresentGate(): void {
  suppressedUntil = 0;
}
