import { captureException } from '@/platform/crash/crashReporting';
import { generateId } from '@/shared/ids';
import { sleep } from '@/shared/util/timing';
import { ApiClientError, isRefused, isSignedOutError, isUnclear } from './ApiClientError';
import { PATIENCE } from './patience';
import { emitApiClientRetry } from './transientRetry';

const PAUSES_MS = [0, 1000, 2000];
const LONGEST_PAUSE_MS = 4000;

type Times = {
  /** When the user is told that nobody knows. */
  until: number;
  /** From then on what isn't there never comes. */
  latest: number;
};

/** Looks until it is there. Gives null once it can't come any more. */
export function seek<Found>(
  look: () => Promise<Found | null | undefined | false>,
  { until, latest }: Times,
): Promise<Found | null> {
  return announce(async () => {
    const end = Math.min(until, latest);
    // Also for who asks long after the loss, on a line that is only coming back.
    const shortest = Date.now() + PATIENCE.short.lookMs;
    for (let count = 0; ; count += 1) {
      const pause = PAUSES_MS[count] ?? LONGEST_PAUSE_MS;
      const left = end - Date.now();
      await sleep(left > 0 ? Math.min(pause, left) : pause);
      const begunAt = Date.now();
      try {
        const found = await look();
        if (found) return found;
        if (begunAt >= latest) return null;
        if (begunAt >= until) break;
      } catch (error) {
        if (isSignedOutError(error) || isUnclear(error)) throw error;
        if (!ApiClientError.isApiClientError(error)) {
          captureException(error); // a fault of the app's own, which no other look mends
          break;
        }
        const now = Date.now(); // a look that hangs takes its time
        if (now < Math.max(end, shortest)) continue;
        if (isRefused(error)) throw error; // to the end: the thing itself has gone
        if (now >= until) break;
      }
    }
    throw new ApiClientError('网络不稳定，还不能确定是否已经成功。可以再试一次，不会重复提交', {
      kind: 'unclear',
    });
  });
}

/** The banner tells whoever waits for long. */
export async function announce<Answer>(settle: () => Promise<Answer>): Promise<Answer> {
  const requestId = generateId('write');
  emitApiClientRetry({ type: 'started', requestId, isWrite: true });
  try {
    return await settle();
  } finally {
    emitApiClientRetry({ type: 'ended', requestId });
  }
}
