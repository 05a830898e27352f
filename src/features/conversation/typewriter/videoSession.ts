const GRACE_MS = 800;

let isActive = false;
let suppressedUntil = 0;

/** A full-screen video sends the app to the background for a moment: that is no leaving. */
export function beginVideoFullscreenSession(): void {
  isActive = true;
}

export function endVideoFullscreenSession(): void {
  isActive = false;
  suppressedUntil = Date.now() + GRACE_MS;
}

/** Whether the app comes back from a video, after which nothing is typed again. */
export function shouldSuppressTypewriterForegroundRestore(): boolean {
  return isActive || Date.now() < suppressedUntil;
}
