const GRACE_MS = 800;

let isActive = false;
let suppressedUntil = 0;

/** Call this when a video goes full screen, if the app then counts as being in the background. */
export function beginVideoFullscreenSession(): void {
  isActive = true;
}

export function endVideoFullscreenSession(): void {
  isActive = false;
  suppressedUntil = Date.now() + GRACE_MS;
}

/** True during a full-screen video and shortly afterwards, when no text may be typed again. */
export function shouldSuppressTypewriterForegroundRestore(): boolean {
  return isActive || Date.now() < suppressedUntil;
}
