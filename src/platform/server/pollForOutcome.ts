import { captureException } from '@/platform/crash/crashReporting';
import { generateId } from '@/shared/ids';
import { sleep } from '@/shared/util/timing';
import { ApiClientError, isRefused, isSignedOutError, isUnclear } from './ApiClientError';
import { PATIENCE } from './patience';
import { emitApiClientRetry } from './transientRetry';

const PAUSES_MS = [0, 1000, 2000];
const MAX_PAUSE_MS = 4000;

type Times = {
  /** When to stop and report the outcome as unclear. */
  deadline: number;
  /** From this time on, a lost write can no longer take effect. */
  latest: number;
};

/** Checks repeatedly until the result is found. Returns null once it can't appear any more. */
export function pollForOutcome<Found>(
  check: () => Promise<Found | null | undefined | false>,
  { deadline, latest }: Times,
): Promise<Found | null> {
  return withNetworkBanner(async () => {
    const end = Math.min(deadline, latest);
    // If checks fail, they are repeated at least until this time, even after `latest`, because the
    // connection may still be recovering.
    const minimumEnd = Date.now() + PATIENCE.short.checkMs;
    for (let count = 0; ; count += 1) {
      const pause = PAUSES_MS[count] ?? MAX_PAUSE_MS;
      const left = end - Date.now();
      await sleep(left > 0 ? Math.min(pause, left) : pause);
      const startedAt = Date.now();
      try {
        const found = await check();
        if (found) return found;
        if (startedAt >= latest) return null;
        if (startedAt >= deadline) break;
      } catch (error) {
        if (isSignedOutError(error) || isUnclear(error)) throw error;
        if (!ApiClientError.isApiClientError(error)) {
          captureException(error); // a bug in the app, which another check won't fix
          break;
        }
        const now = Date.now(); // not `startedAt`, because a hanging check takes time
        if (now < Math.max(end, minimumEnd)) continue;
        if (isRefused(error)) throw error; // time is up, and the server still refuses the check
        if (now >= deadline) break;
      }
    }
    throw new ApiClientError('网络不稳定，还不能确定是否已经成功。可以再试一次，不会重复提交', {
      kind: 'unclear',
    });
  });
}

/** Shows the network banner if `settle` takes long. */
export async function withNetworkBanner<Result>(settle: () => Promise<Result>): Promise<Result> {
  const requestId = generateId('write');
  emitApiClientRetry({ type: 'started', requestId, isWrite: true });
  try {
    return await settle();
  } finally {
    emitApiClientRetry({ type: 'ended', requestId });
  }
}
