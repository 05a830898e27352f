import { PromiseDefer } from '@/shared/util/promise-defer';
import { FN_NOOP, withTimeout } from '@/shared/util/timing';
import { ApiClientError, isTechnicalFailure } from './ApiClientError';
import { createWriteQueue } from './createWriteQueue';
import { PATIENCE } from './patience';
import { pollForOutcome } from './pollForOutcome';

/**
 * A write waits at most this long for the previous one, so that a hanging request doesn't block the
 * user's next choice.
 */
const queueWrite = createWriteQueue<string>({ maxWaitMs: 20_000 });
const newestWrites = new Map<string, symbol>();
/** Attempts that may still be in progress, by subject. A newer write waits for them. */
const lateAttempts = new Map<string, Promise<unknown>>();
/** After this time, an attempt counts as hanging and is no longer waited for. */
const MAX_RESPONSE_MS = 15_000;
/** The minimum time for a repeated attempt, even if the attempt then ends after the deadline. */
const MIN_WAIT_MS = 1000;

/**
 * Sends a write that sets a value as a whole, and resends it for a while if no response arrives. A
 * newer write to the same subject ends the resending and waits for the open requests, so that the
 * older value can't arrive last.
 */
export async function sendUntilAnswered<Result>(
  subject: string,
  send: (signal: AbortSignal) => Promise<Result>,
): Promise<Result> {
  const mine = Symbol(subject);
  newestWrites.set(subject, mine);
  const isNewest = () => newestWrites.get(subject) === mine;
  const abortController = new AbortController();
  const attempts: Promise<unknown>[] = [];
  const sendOnce = () => {
    const sent = send(abortController.signal);
    attempts.push(withTimeout(sent, MAX_RESPONSE_MS).then(FN_NOOP, FN_NOOP));
    return sent;
  };
  try {
    return await queueWrite(subject, async () => {
      await lateAttempts.get(subject);
      return waitForFirstAnswer(sendOnce, isNewest);
    });
  } catch (failure) {
    if (isNewest()) abortController.abort(); // so that the next tap doesn't wait for a dead connection
    throw failure;
  } finally {
    const ended = Promise.all(attempts).then(() => {
      abortController.abort();
      if (lateAttempts.get(subject) === ended) lateAttempts.delete(subject);
    });
    lateAttempts.set(subject, ended);
    if (isNewest()) newestWrites.delete(subject);
  }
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
