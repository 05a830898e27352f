import { PromiseDefer } from '@/shared/util/promise-defer';
import { FN_NOOP, sleep } from '@/shared/util/timing';
import { ApiClientError, isUnanswered } from './ApiClientError';
import { createTurns } from './createTurns';
import { PATIENCE } from './patience';
import { seek } from './seek';

/** A request that hangs keeps nobody from choosing again. */
const inTurn = createTurns<string>({ longestWaitMs: 20_000 });
const newest = new Map<string, symbol>();
/** By thing: the tries that the server may still carry out when another one has been answered. */
const stragglers = new Map<string, Promise<unknown>>();
/** After so long a try doesn't straggle any more, but hangs. */
const SLOWEST_ANSWER_MS = 15_000;
/** For the last try, when the time is up. */
const SHORTEST_WAIT_MS = 1000;

/**
 * For what is set as a whole. What is chosen next for the same thing waits, or the former choice could
 * arrive last; the former one is not sent again once the next is there.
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
    if (isNewest()) giveUp.abort(); // nobody waits for a dead line at the next press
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

/** A try that hangs may only be slow: the next one goes out beside it, and the first answer counts. */
async function takeFirstAnswer<Answer>(
  send: () => Promise<Answer>,
  isNewest: () => boolean,
): Promise<Answer> {
  const answer = new PromiseDefer<Answer>();
  const isOver = answer.promise.then(FN_NOOP, FN_NOOP);
  /** Tells whether any try has been answered by then. */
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
    throw (isNewest() && lost) || unclear; // the server's own reason, where it gave one
  });
  return answer.promise;
}
