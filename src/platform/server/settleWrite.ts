import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import {
  ApiClientError,
  isLost,
  isRefused,
  isSignedOutError,
  isUnanswered,
  isUnclear,
} from './ApiClientError';
import type { Caller } from './caller';
import type { Look, LookSince, Outcome } from './outcome';
import { PATIENCE } from './patience';
import { makeReadOptions, type ReadOptions } from './readOptions';
import { announce, seek } from './seek';
import { sendUntilAnswered } from './sendUntilAnswered';

/** Later on, the same text is another wish. */
const SAME_WISH_MS = 10 * 60_000;

/** Wishes of which nobody knows whether they have come true: the next try begins with that question. */
const openWishes = new Map<string, { before: unknown; lostAt: number }>();
registerOtherUserReset(() => openWishes.clear());

type Write<Answer> = Outcome<Answer> & {
  /** Tells the same wish from others where it has no name. */
  request: unknown[];
  send: (signal?: AbortSignal) => Promise<Answer>;
  caller: Caller;
  /** Takes its time on a good line, too: nobody is told of a bad one before something is lost. */
  isSlow: boolean;
};

/** What costs, while it is under way: who leaves a page and presses again there waits for the same. */
const underWay = new Map<string, Promise<unknown>>();

/** Sends a write, and finds out what came of it where the answer doesn't say so. */
export async function settleWrite<Answer>(write: Write<Answer>): Promise<Answer> {
  const { request, send, ifLost, isDone, wish, patience = 'short', caller, isSlow } = write;
  const how = isDone ?? ifLost;
  if (!how) return send();
  if (how === 'sendAgain') {
    const thing = wish ?? JSON.stringify(request.slice(0, 2));
    return announce(() => sendUntilAnswered(thing, send));
  }
  const key = JSON.stringify([caller, wish ?? request]);
  const find = () => sendAndFind(write, how, key);
  const run = () => (isSlow ? find() : announce(find));
  if (patience === 'short') return run();
  const answer = underWay.get(key) ?? run();
  underWay.set(key, answer);
  try {
    return (await answer) as Answer;
  } finally {
    if (underWay.get(key) === answer) underWay.delete(key);
  }
}

async function sendAndFind<Answer>(
  { send, isDone, wish, patience = 'short', untilKnown, showLater, caller }: Write<Answer>,
  how: Look<Answer> | LookSince<Answer>,
  key: string,
): Promise<Answer> {
  const options = makeReadOptions(caller);
  const { lookMs, lateMs } = PATIENCE[patience];
  const held = openWishes.get(key);
  const open = held && (wish || Date.now() - held.lostAt < SAME_WISH_MS) ? held : undefined;
  const isSince = typeof how === 'object';
  const before = open ? open.before : isSince && (await readBefore(how, options));
  const look = () => (isSince ? how.look(options, before as never) : how(options));

  const sentAt = open?.lostAt ?? (isSince ? how.sentAt : undefined);
  if (sentAt !== undefined) {
    const latest = Math.min(sentAt, Date.now()) + lateMs; // the clock may have been set back
    // What can't happen twice doesn't wait until the first try can't arrive any more.
    const found = await (isDone ? lookOnce(look) : seek(look, { until: latest, latest }));
    if (found) return close(key, found);
  }
  try {
    return close(key, await send());
  } catch (failure) {
    if (isRefused(failure)) {
      const hasFailed = failure.kind === 'failed';
      // It can still come after the look, so the next try begins with another one. A wish without a name
      // stays open no longer than that: what is new there later on may be something else.
      const spentMs = wish ? lateMs : SAME_WISH_MS - lateMs;
      if (hasFailed) openWishes.set(key, { before, lostAt: Date.now() - spentMs });
      else openWishes.delete(key);
      const done = (isDone || hasFailed) && (await lookOnce(look, key));
      if (done) return close(key, done);
    }
    if (!isLost(failure)) throw failure;
    const lostAt = Date.now();
    openWishes.set(key, { before, lostAt });
    try {
      const until = untilKnown ? Number.POSITIVE_INFINITY : lostAt + lookMs;
      const found = await seek(look, { until, latest: lostAt + lateMs });
      if (found) return close(key, found);
    } catch (error) {
      const read = () => showLater?.(makeReadOptions(caller)).catch(() => {}); // told already
      if (showLater && isUnclear(error)) setTimeout(read, lostAt + lateMs - Date.now());
      throw error;
    }
    throw failure;
  }
}

/** Left open any longer, a wish would be told as done by what another one has brought. */
function close<Answer>(key: string, answer: Answer): Answer {
  openWishes.delete(key);
  return answer;
}

/** Without it nothing is sent: what is there already could not be told from what is new. */
async function readBefore(how: LookSince<unknown>, options: ReadOptions): Promise<unknown> {
  try {
    return await how.before(options);
  } catch (error) {
    throw isUnanswered(error) ? new ApiClientError(error.message, { kind: 'unsent' }) : error;
  }
}

async function lookOnce<Answer>(
  look: () => ReturnType<Look<Answer>>,
  key?: string,
): ReturnType<Look<Answer>> {
  try {
    return await look();
  } catch (error) {
    if (isSignedOutError(error)) throw error;
    if (key && isUnclear(error)) openWishes.delete(key); // no look ever tells: the next try is sent
    return null; // what the server has said stands
  }
}
