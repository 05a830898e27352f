import { sleep } from '@/shared/util/timing';
import { ApiClientError, isSignedOutError } from './ApiClientError';
import { type Caller, readCaller } from './caller';
import type { ApiCallOptions } from './httpClient';

/** Before each look; together they outlast most requests that are still on their way. */
const PAUSES_MS = [0, 1000, 2000, 4000];

export type LookOptions = Pick<
  ApiCallOptions,
  'caller' | 'silentError' | 'retryWindowMs' | 'timeout'
>;

/** For a write that goes out for whoever wanted it, and whose failure is shown once it is certain. */
export type WriteOptions = Required<Pick<ApiCallOptions, 'silentError'>> & { caller: Caller };

/** For a read that somebody waits for, and that is made again or done without. */
export const makeLookOptions = (): LookOptions => ({
  caller: readCaller(),
  silentError: true,
  retryWindowMs: 0,
  timeout: 10_000,
});

/**
 * For after a write whose answer is lost: gives what came of it, null where nothing did. `look` reads
 * the thing itself. What it finds ends the search; that there is nothing counts only at the last
 * look. When that one fails, nobody knows, and the error says so.
 */
export async function lookForOutcome<Found>(
  look: (options: LookOptions) => Promise<Found | null>,
): Promise<Found | null> {
  const options = makeLookOptions();
  let isKnown = false;
  for (const pause of PAUSES_MS) {
    await sleep(pause);
    try {
      const found = await look(options);
      if (found !== null) return found;
      isKnown = true;
    } catch (error) {
      if (isSignedOutError(error)) throw error;
      isKnown = false;
    }
  }
  if (isKnown) return null;
  throw new ApiClientError('网络不稳定，还不能确定是否已经成功。再试一次时会先确认，不会重复', {
    isUnclear: true,
  });
}
