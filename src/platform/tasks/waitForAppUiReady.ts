import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { sleep } from '@/shared/util/timing';

/** Settles once the session is decided and the screen at rest: then an overlay disturbs nothing. */
export async function waitForAppUiReady(): Promise<void> {
  await untilSessionDecided();
  await untilIdle();
}

function untilSessionDecided(): Promise<void> {
  return new Promise((resolve) => {
    if (useGlobalAuthStore.getState().isInitialized) return resolve();
    const unsubscribe = useGlobalAuthStore.subscribe(({ isInitialized }) => {
      if (!isInitialized) return;
      unsubscribe();
      resolve();
    });
  });
}

/** Something that moves without end, such as a spinner, may keep the screen from ever being idle. */
const LONGEST_WAIT_MS = 300;

function untilIdle(): Promise<void> {
  // Not every browser tells when it is idle.
  if (typeof requestIdleCallback === 'undefined') return sleep();
  return new Promise((resolve) => {
    requestIdleCallback(() => resolve(), { timeout: LONGEST_WAIT_MS });
  });
}
