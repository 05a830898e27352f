import { captureException } from '@/platform/crash/crashReporting';
import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import { generateId } from '@/shared/ids';
import { sleep } from '@/shared/util/timing';
import {
  ApiClientError,
  isRefused,
  isSignedOutError,
  isUnanswered,
  isUnclear,
} from './ApiClientError';
import type { Caller } from './caller';
import type { Look, LookSince, Outcome } from './outcome';
import { makeReadOptions, type ReadOptions } from './readOptions';
import { sendUntilAnswered } from './sendUntilAnswered';
import { emitApiClientRetry } from './transientRetry';

/** How long to look for what came of a lost write before its user is told. */
const PATIENCE_MS = { short: 8000, long: 30_000, longest: 60_000 };
/** So long after the loss the server may still carry it out. */
const MAY_COME_LATE_MS = 30_000;
const PAUSES_MS = [0, 1000, 2000];
const LONGEST_PAUSE_MS = 4000;
/** Later on, the same text is another wish. */
const SAME_WISH_MS = 10 * 60_000;

/** Wishes of which nobody knows whether they have come true: the next try begins with that question. */
const openWishes = new Map<string, { before: unknown; lostAt: number }>();
registerOtherUserReset(() => openWishes.clear());

type Write<Answer> = Outcome<Answer> & {
  /** Tells the same wish from others where it has no name. */
  request: unknown[];
  send: () => Promise<Answer>;
  caller: Caller;
};

/** What costs, while it is under way: who leaves a page and presses again there waits for the same. */
const underWay = new Map<string, Promise<unknown>>();

/** Sends a write, and finds out what came of it where the answer doesn't say so. */
export async function settleWrite<Answer>(write: Write<Answer>): Promise<Answer> {
  const { request, send, ifLost, isDone, wish, patience = 'short', caller } = write;
  const how = isDone ?? ifLost;
  if (!how) return send();
  if (how === 'sendAgain') {
    const thing = wish ?? JSON.stringify(request.slice(0, 2));
    return announce(() => sendUntilAnswered(thing, send));
  }
  const key = JSON.stringify([caller, wish ?? request]);
  const run = () => sendAndFind(write, how, key);
  if (patience === 'short') return announce(run);
  // The page itself tells of a picture or a voice that takes its time.
  const answer = underWay.get(key) ?? (patience === 'long' ? announce(run) : run());
  underWay.set(key, answer);
  try {
    return (await answer) as Answer;
  } finally {
    if (underWay.get(key) === answer) underWay.delete(key);
  }
}

async function sendAndFind<Answer>(
  { send, isDone, wish, patience = 'short', showLater, caller }: Write<Answer>,
  how: Look<Answer> | LookSince<Answer>,
  key: string,
): Promise<Answer> {
  const options = makeReadOptions(caller);
  const lateMs = Math.max(MAY_COME_LATE_MS, PATIENCE_MS[patience]);
  const held = openWishes.get(key);
  const open = held && (wish || Date.now() - held.lostAt < SAME_WISH_MS) ? held : undefined;
  const isSince = typeof how === 'object';
  const before = open ? open.before : isSince && (await readBefore(how, options));
  const look = () => (isSince ? how.look(options, before as never) : how(options));

  const sentAt = open?.lostAt ?? (isSince ? how.sentAt : undefined);
  if (sentAt !== undefined) {
    const latest = sentAt + lateMs;
    const found = await seek(look, latest, latest);
    if (found) return close(key, found);
  }
  try {
    return close(key, await send());
  } catch (failure) {
    if (isRefused(failure)) {
      openWishes.delete(key);
      const done = isDone && (await lookOnce(look));
      if (done) return done;
    }
    if (!ApiClientError.isApiClientError(failure) || failure.kind !== 'lost') throw failure;
    const lostAt = Date.now();
    openWishes.set(key, { before, lostAt });
    try {
      const found = await seek(look, lostAt + PATIENCE_MS[patience], lostAt + lateMs);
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

async function lookOnce<Answer>(look: () => ReturnType<Look<Answer>>): ReturnType<Look<Answer>> {
  try {
    return await look();
  } catch (error) {
    if (isSignedOutError(error)) throw error;
    return null; // what the server has said stands
  }
}

/**
 * Looks until it is there or its time is up. Gives null when it can't come any more, `latest` being
 * the last moment for that.
 */
function seek<Answer>(
  look: () => ReturnType<Look<Answer>>,
  until: number,
  latest: number,
): Promise<Answer | null> {
  return announce(async () => {
    const giveUpAt = Math.max(until, Date.now() + PATIENCE_MS.short);
    for (let count = 0; ; count += 1) {
      const pause = PAUSES_MS[count] ?? LONGEST_PAUSE_MS;
      const left = until - Date.now();
      await sleep(left > 0 ? Math.min(pause, left) : pause);
      const begunAt = Date.now();
      try {
        const found = await look();
        if (found) return found;
        if (begunAt >= latest) return null;
        if (begunAt >= until) break;
      } catch (error) {
        if (isSignedOutError(error) || isUnclear(error)) throw error;
        if (!ApiClientError.isApiClientError(error)) {
          captureException(error); // a fault of the app's own, which no other look mends
          break;
        }
        if (begunAt < giveUpAt) continue;
        if (isRefused(error)) throw error; // to the end: the thing itself has gone
        break;
      }
    }
    throw new ApiClientError('网络不稳定，还不能确定是否已经成功。再试一次时会先确认，不会重复', {
      kind: 'unclear',
    });
  });
}

/** The banner tells whoever waits for long. */
async function announce<Answer>(settle: () => Promise<Answer>): Promise<Answer> {
  const requestId = generateId('write');
  emitApiClientRetry({ type: 'started', requestId, isWrite: true });
  try {
    return await settle();
  } finally {
    emitApiClientRetry({ type: 'ended', requestId });
  }
}
