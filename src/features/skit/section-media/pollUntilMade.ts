import { ApiClientError, isUnanswered } from '@/platform/server/ApiClientError';
import { sleep } from '@/shared/util/timing';

const INTERVAL_MS = 5000;
const MOST_CALLS = 120;

/**
 * Repeats the request every few seconds until it returns a value other than undefined. Generating
 * takes minutes, so a lost request doesn't end the polling. Only a refusal, a sign-out or a timeout
 * does.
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
