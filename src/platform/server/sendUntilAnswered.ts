import { PromiseDefer } from '@/shared/util/promise-defer';
import { FN_NOOP, sleep } from '@/shared/util/timing';
import { ApiClientError, isUnanswered } from './ApiClientError';
import { createTurns } from './createTurns';
import { PATIENCE } from './patience';
import { seek } from './seek';

/** Limits the wait, so that a hanging request doesn't block the user's next choice. */
const inTurn = createTurns<string>({ longestWaitMs: 20_000 });
const newest = new Map<string, symbol>();
/** Attempts that the server may still process after another one was answered, by subject. */
const stragglers = new Map<string, Promise<unknown>>();
/** After this time, an attempt counts as hanging and is no longer waited for. */
const SLOWEST_ANSWER_MS = 15_000;
/** The minimum wait for the last attempt, when the time is up. */
const SHORTEST_WAIT_MS = 1000;

/**
 * Resends a write that sets a value as a whole until it is answered. The next write to the same
 * subject ends the resending, and waits so that the older value can't arrive last.
 */
export async function sendUntilAnswered<Answer>(
  thing: string,
  send: (signal: AbortSignal) => Promise<Answer>,
): Promise<Answer> {
  const mine = Symbol(thing);
  newest.set(thing, mine);
  const isNewest = () => newest.get(thing) === mine;
  const giveUp = new AbortController();
  const tries: Promise<unknown>[] = [];
  const sendOnce = () => {
    const sent = send(giveUp.signal);
    tries.push(Promise.race([sent.then(FN_NOOP, FN_NOOP), sleep(SLOWEST_ANSWER_MS)]));
    return sent;
  };
  try {
    return await inTurn(thing, async () => {
      await stragglers.get(thing);
      return takeFirstAnswer(sendOnce, isNewest);
    });
  } catch (failure) {
    if (isNewest()) giveUp.abort(); // so that the next tap doesn't wait for a dead connection
    throw failure;
  } finally {
    const ended = Promise.all(tries).then(() => {
      giveUp.abort();
      if (stragglers.get(thing) === ended) stragglers.delete(thing);
    });
    stragglers.set(thing, ended);
    if (isNewest()) newest.delete(thing);
  }
}

/** Sends the next attempt while a hanging one is still open. The first response counts. */
async function takeFirstAnswer<Answer>(
  send: () => Promise<Answer>,
  isNewest: () => boolean,
): Promise<Answer> {
  const answer = new PromiseDefer<Answer>();
  const isOver = answer.promise.then(FN_NOOP, FN_NOOP);
  /** Returns whether any attempt has been answered within the given time. */
  const attempt = async (withinMs: number) => {
    const sent = send().then(answer.resolve, (failure) => {
      if (isUnanswered(failure) && failure.kind !== 'failed') throw failure;
      answer.reject(failure);
    });
    await Promise.race([sent, isOver, sleep(withinMs)]);
    return answer.isSettled;
  };

  let lost: unknown;
  const isAnswered = await attempt(PATIENCE.short.answerMs).catch((failure) => {
    if (failure.kind !== 'lost') throw failure;
    lost = failure;
  });
  if (isAnswered) return answer.promise;
  const until = Date.now() + PATIENCE.short.lookMs;
  const sendAgain = async () => {
    if (isNewest()) return attempt(Math.max(until - Date.now(), SHORTEST_WAIT_MS));
    throw new ApiClientError('已有更新的选择', { kind: 'unclear', isTold: true });
  };
  await seek(sendAgain, { until, latest: Number.POSITIVE_INFINITY }).catch((unclear) => {
    throw (isNewest() && lost) || unclear; // the server's own reason, if there is one
  });
  return answer.promise;
}
