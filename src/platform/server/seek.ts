import { captureException } from '@/platform/crash/crashReporting';
import { generateId } from '@/shared/ids';
import { sleep } from '@/shared/util/timing';
import { ApiClientError, isRefused, isSignedOutError, isUnclear } from './ApiClientError';
import { PATIENCE } from './patience';
import { emitApiClientRetry } from './transientRetry';

const PAUSES_MS = [0, 1000, 2000];
const LONGEST_PAUSE_MS = 4000;

type Times = {
  /** When to stop and report the outcome as unclear. */
  until: number;
  /** When a lost write can no longer take effect. */
  latest: number;
};

/** Checks repeatedly until the result is found. Returns null once it can't appear any more. */
export function seek<Found>(
  look: () => Promise<Found | null | undefined | false>,
  { until, latest }: Times,
): Promise<Found | null> {
  return announce(async () => {
    const end = Math.min(until, latest);
    // Gives a late retry this much time as well, because the connection may still be recovering.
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
          captureException(error); // a bug in the app, which another check won't fix
          break;
        }
        const now = Date.now(); // read again, because a hanging check takes time
        if (now < Math.max(end, shortest)) continue;
        if (isRefused(error)) throw error; // still refused at the end, so the record itself is gone
        if (now >= until) break;
      }
    }
    throw new ApiClientError('网络不稳定，还不能确定是否已经成功。可以再试一次，不会重复提交', {
      kind: 'unclear',
    });
  });
}

/** Shows the network banner if the user has to wait for long. */
export async function announce<Answer>(settle: () => Promise<Answer>): Promise<Answer> {
  const requestId = generateId('write');
  emitApiClientRetry({ type: 'started', requestId, isWrite: true });
  try {
    return await settle();
  } finally {
    emitApiClientRetry({ type: 'ended', requestId });
  }
}
