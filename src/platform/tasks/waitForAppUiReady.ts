import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { sleep } from '@/shared/util/timing';

/** Waits for the session check, and briefly for the app to be idle, so that an overlay can open. */
export async function waitForAppUiReady(): Promise<void> {
  await waitForSession();
  await waitForIdle();
}

function waitForSession(): Promise<void> {
  return new Promise((resolve) => {
    if (useGlobalAuthStore.getState().isInitialized) return resolve();
    const unsubscribe = useGlobalAuthStore.subscribe(({ isInitialized }) => {
      if (!isInitialized) return;
      unsubscribe();
      resolve();
    });
  });
}

/** An endless animation, such as a spinner, may keep the app from ever being idle. */
const MAX_WAIT_MS = 300;

function waitForIdle(): Promise<void> {
  // Not every browser reports when it is idle.
  if (typeof requestIdleCallback === 'undefined') return sleep();
  return new Promise((resolve) => {
    requestIdleCallback(() => resolve(), { timeout: MAX_WAIT_MS });
  });
}
