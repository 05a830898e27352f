import { ApiClientError, isUnanswered } from '@/platform/server/ApiClientError';
import { sleep } from '@/shared/util/timing';

const INTERVAL_MS = 5000;
const MOST_CALLS = 120;

/**
 * Asks every few seconds until there is an answer; undefined means "not yet". What takes minutes must
 * not end with one lost call, so only a refusal does, and the end of the session.
 */
export async function pollUntilMade<Answer>(
  question: () => Promise<Answer | undefined>,
  isWanted: () => boolean,
): Promise<Answer> {
  for (let call = 1; call <= MOST_CALLS; call += 1) {
    if (call > 1) await sleep(INTERVAL_MS);
    if (!isWanted()) throw new ApiClientError('登录已失效，请重新登录', { kind: 'signedOut' });
    try {
      const answer = await question();
      if (answer !== undefined) return answer;
    } catch (error) {
      if (!isUnanswered(error)) throw error;
    }
  }
  throw new Error('视频生成超时，请稍后在会话中查看');
}
