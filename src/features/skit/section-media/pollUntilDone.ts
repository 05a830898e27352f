import { ApiClientError, isTechnicalFailure } from '@/platform/server/ApiClientError';
import { sleep } from '@/shared/util/timing';

const INTERVAL_MS = 5000;
const MAX_POLLS = 120;

/**
 * Repeats the request until it returns a value other than undefined, at most `MAX_POLLS` times.
 * Generating takes minutes, so a missing response doesn't end the polling.
 */
export async function pollUntilDone<Result>(
  request: () => Promise<Result | undefined>,
  isStillSignedIn: () => boolean,
): Promise<Result> {
  for (let attempt = 1; attempt <= MAX_POLLS; attempt += 1) {
    if (attempt > 1) await sleep(INTERVAL_MS);
    if (!isStillSignedIn()) {
      throw new ApiClientError('登录已失效，请重新登录', { kind: 'signedOut' });
    }
    try {
      const response = await request();
      if (response !== undefined) return response;
    } catch (error) {
      if (!isTechnicalFailure(error)) throw error;
    }
  }
  throw new Error('视频生成超时，请稍后在会话中查看');
}
