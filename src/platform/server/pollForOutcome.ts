import { captureException } from '@/platform/crash/crashReporting';
import { sleep } from '@/shared/util/timing';
import { ApiClientError, isRefused, isSignedOutError, isUnclear } from './ApiClientError';
import { PATIENCE } from './patience';
import { withNetworkBanner } from './transientRetry';

const PAUSES_MS = [0, 1000, 2000];
const MAX_PAUSE_MS = 4000;

type Check<Found> = () => Promise<Found | null | undefined | false>;

type Times = {
  /** When to stop and report the outcome as unclear. */
  deadline: number;
  /** From this time on, a lost write can no longer take effect. */
  latest: number;
};

/** Checks repeatedly until the result is found. Returns null once it can't appear any more. */
export function pollForOutcome<Found>(check: Check<Found>, times: Times): Promise<Found | null> {
  return withNetworkBanner(() => poll(check, times));
}

async function poll<Found>(
  check: Check<Found>,
  { deadline, latest }: Times,
): Promise<Found | null> {
  const end = Math.min(deadline, latest);
  // If checks fail, they are repeated at least until this time, even after `latest`, because the
  // connection may still be recovering.
  const minimumEnd = Date.now() + PATIENCE.short.checkMs;
  for (let count = 0; ; count += 1) {
    const pause = PAUSES_MS[count] ?? MAX_PAUSE_MS;
    const left = end - Date.now();
    await sleep(left > 0 ? Math.min(pause, left) : pause); // aims for a check exactly at `end`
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
      // Unlike a lost connection, a refusal ends the checks even if there is no deadline.
      if (isRefused(error) && now >= Math.max(end, minimumEnd)) throw error;
      if (now >= Math.max(deadline, minimumEnd)) break;
    }
  }
  throw new ApiClientError('网络不稳定，还不能确定是否已经成功。可以再试一次，不会重复提交', {
    kind: 'unclear',
  });
}
