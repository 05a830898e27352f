import { PromiseDefer } from '@/shared/util/promise-defer';
import { FN_NOOP, withTimeout } from '@/shared/util/timing';
import { ApiClientError, isTechnicalFailure } from './ApiClientError';
import { PATIENCE } from './patience';
import { pollForOutcome } from './pollForOutcome';

/** The newest write to each subject, until its last attempt has ended. The next write waits for it. */
const newestWrites = new Map<string, Promise<void>>();
/** After this time, an attempt counts as hanging and is no longer waited for. */
const MAX_RESPONSE_MS = 15_000;
/** The minimum time for a repeated attempt, even if the attempt then ends after the deadline. */
const MIN_WAIT_MS = 1000;

/**
 * Sends a write that sets a value as a whole, and resends it for a while if no response arrives. A
 * newer write to the same subject ends the resending and waits for the open requests, so that the
 * older value can't arrive last.
 */
export function sendUntilAnswered<Result>(
  subject: string,
  send: (signal: AbortSignal) => Promise<Result>,
): Promise<Result> {
  const previous = newestWrites.get(subject) ?? Promise.resolve();
  const isNewest = () => newestWrites.get(subject) === ended;
  const abortController = new AbortController();
  const attempts: Promise<unknown>[] = [];
  const sendOnce = () => {
    const sent = send(abortController.signal);
    attempts.push(withTimeout(sent, MAX_RESPONSE_MS).then(FN_NOOP, FN_NOOP));
    return sent;
  };
  const answer = previous.then(() => waitForFirstAnswer(sendOnce, isNewest));
  const waitForAttempts = async () => {
    await answer.catch(() => {
      if (isNewest()) abortController.abort(); // so that the next tap doesn't wait for a dead connection
    });
    await Promise.all(attempts);
    abortController.abort();
    if (isNewest()) newestWrites.delete(subject);
  };
  const ended = waitForAttempts();
  newestWrites.set(subject, ended);
  return answer;
}

/**
 * Resends the write even while an earlier attempt is still open, and returns the first response.
 */
async function waitForFirstAnswer<Result>(
  send: () => Promise<Result>,
  isNewest: () => boolean,
): Promise<Result> {
  const response = new PromiseDefer<Result>();
  const settled = response.promise.then(FN_NOOP, FN_NOOP);
  /** Returns whether any attempt has been answered within the given time. */
  const attempt = async (withinMs: number) => {
    const sent = send().then(response.resolve, (failure) => {
      if (isTechnicalFailure(failure) && failure.kind !== 'failed') throw failure;
      response.reject(failure);
    });
    const timeUp = new PromiseDefer();
    const timer = setTimeout(timeUp.resolve, withinMs);
    await Promise.race([sent, settled, timeUp.promise]).finally(() => clearTimeout(timer));
    return response.isSettled;
  };

  let firstFailure: unknown;
  const isAnswered = await attempt(PATIENCE.short.answerMs).catch((failure) => {
    if (failure.kind !== 'lost') throw failure;
    firstFailure = failure;
  });
  if (isAnswered) return response.promise;
  const deadline = Date.now() + PATIENCE.short.checkMs;
  const sendAgain = async () => {
    if (isNewest()) return attempt(Math.max(deadline - Date.now(), MIN_WAIT_MS));
    throw new ApiClientError('已有更新的选择', { kind: 'unclear', isHandled: true });
  };
  await pollForOutcome(sendAgain, { deadline, latest: Number.POSITIVE_INFINITY }).catch(
    (unclear) => {
      throw (isNewest() && firstFailure) || unclear; // prefers the error of the first attempt
    },
  );
  return response.promise;
}
