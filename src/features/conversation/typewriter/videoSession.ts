const GRACE_MS = 800;

let isActive = false;
let suppressedUntil = 0;

/**
 * Must be called when a video goes full screen, if that briefly sends the app to the background
 * although the user doesn't leave it.
 */
export function beginVideoFullscreenSession(): void {
  isActive = true;
}

export function endVideoFullscreenSession(): void {
  isActive = false;
  suppressedUntil = Date.now() + GRACE_MS;
}

/** Whether the app is returning from a full-screen video, after which no text is typed again. */
export function shouldSuppressTypewriterForegroundRestore(): boolean {
  return isActive || Date.now() < suppressedUntil;
}
