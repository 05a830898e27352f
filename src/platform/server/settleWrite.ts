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

/** How long an identical request counts as a retry of the same write. */
const SAME_WISH_MS = 10 * 60_000;

/** Writes with an unknown outcome. The next attempt begins by checking it. */
const openWishes = new Map<string, { before: unknown; lostAt: number }>();
registerOtherUserReset(() => openWishes.clear());

type Write<Answer> = Outcome<Answer> & {
  /** Identifies the write if it has no `wish`. */
  request: unknown[];
  send: (signal?: AbortSignal) => Promise<Answer>;
  caller: Caller;
  /** True for writes that are always slow. They show the banner only after a lost response. */
  isSlow: boolean;
};

/** Long writes in progress. A user who leaves the page and taps again waits for the same write. */
const underWay = new Map<string, Promise<unknown>>();

/** Sends a write, and finds out whether it took effect if the response doesn't say so. */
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
    // A write that can't happen twice is checked only once: a late first attempt does no harm.
    const found = await (isDone ? lookOnce(look) : seek(look, { until: latest, latest }));
    if (found) return close(key, found);
  }
  try {
    return close(key, await send());
  } catch (failure) {
    if (isRefused(failure)) {
      const hasFailed = failure.kind === 'failed';
      // The write can still take effect after this check, so the next attempt begins with another
      // one. Without a `wish`, this lasts only as long as the write can arrive, because a later
      // match may be a different write.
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
      const read = () => showLater?.(makeReadOptions(caller)).catch(() => {}); // reported already
      if (showLater && isUnclear(error)) setTimeout(read, lostAt + lateMs - Date.now());
      throw error;
    }
    throw failure;
  }
}

/** Marks a write as settled, so that later entries aren't taken for its result. */
function close<Answer>(key: string, answer: Answer): Answer {
  openWishes.delete(key);
  return answer;
}

/** If this read fails, nothing is sent: new entries couldn't be told apart from existing ones. */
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
    if (key && isUnclear(error)) openWishes.delete(key); // no check can tell, so a retry is sent
    return null; // the server's response counts
  }
}
