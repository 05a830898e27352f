import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import {
  ApiClientError,
  isLost,
  isRefused,
  isSignedOutError,
  isTechnicalFailure,
  isUnclear,
} from './ApiClientError';
import type { Caller } from './caller';
import type { OutcomeCheck, OutcomeComparison, OutcomeOptions } from './outcome';
import { PATIENCE, type Patience } from './patience';
import { pollForOutcome } from './pollForOutcome';
import { makeQuietOptions, type ReadOptions } from './readOptions';
import { sendUntilAnswered } from './sendUntilAnswered';
import { withNetworkBanner } from './transientRetry';

/**
 * How long an identical request counts as a retry of a lost write. With an `operationKey`, there is
 * no limit.
 */
const RETRY_WINDOW_MS = 10 * 60_000;

type UnsettledWrite = {
  /** The state before the first attempt, for the outcome check. */
  before: unknown;
  /** Until this time, a retry repeats the outcome check. If it is 0, the retry checks only once. */
  latest: number;
  /** After this time, an identical request without an `operationKey` counts as a new write. */
  expiresAt: number;
};

/** Lost or failed writes. A retry first checks whether the write has taken effect. */
const unsettledWrites = new Map<string, UnsettledWrite>();
registerOtherUserReset(() => unsettledWrites.clear());

type Write<Result> = OutcomeOptions<Result> & {
  /** Identifies the write if it has no `operationKey`. */
  request: unknown[];
  /** Identifies the record that the write changes. */
  subject: string;
  send: (signal?: AbortSignal) => Promise<Result>;
  caller: Caller;
  patience: Patience;
  /** True for slow writes, such as uploads. They show the banner only after a lost response. */
  isSlow: boolean;
};

/** Long writes in progress. A user who leaves the page and taps again waits for the same write. */
const writesInProgress = new Map<string, Promise<unknown>>();

/** Sends a write. If the outcome is unknown, the write is checked or resent as its options say. */
export async function settleWrite<Result>(write: Write<Result>): Promise<Result> {
  const { request, send, ifLost, isDone, operationKey, patience, caller, isSlow } = write;
  const strategy = isDone ?? ifLost;
  if (!strategy) return send();
  if (strategy === 'sendAgain') {
    return withNetworkBanner(() => sendUntilAnswered(operationKey ?? write.subject, send));
  }
  const key = JSON.stringify([caller, operationKey ?? request]);
  const find = () => sendAndFind(write, strategy, key);
  const run = () => (isSlow ? find() : withNetworkBanner(find));
  if (patience === 'short') return run();
  const running = writesInProgress.get(key) ?? run();
  writesInProgress.set(key, running);
  try {
    return (await running) as Result;
  } finally {
    if (writesInProgress.get(key) === running) writesInProgress.delete(key);
  }
}

async function sendAndFind<Result>(
  write: Write<Result>,
  strategy: OutcomeCheck<Result> | OutcomeComparison<Result>,
  key: string,
): Promise<Result> {
  const { send, isDone, requiredField, operationKey, patience, caller } = write;
  const options = makeQuietOptions(caller);
  const { lateMs } = PATIENCE[patience];
  const earlier = unsettledWrites.get(key);
  const unsettled =
    earlier && (operationKey || Date.now() < earlier.expiresAt) ? earlier : undefined;
  const isComparison = typeof strategy === 'object';
  const before = unsettled
    ? unsettled.before
    : isComparison && (await readBefore(strategy, options));
  const runCheck = () =>
    isComparison ? strategy.check(options, before as never) : strategy(options);

  const sentAt = isComparison ? strategy.sentAt : undefined;
  const knownLatest = unsettled?.latest ?? (sentAt && sentAt + lateMs);
  if (knownLatest !== undefined) {
    const latest = Math.min(knownLatest, Date.now() + lateMs); // the clock may have been set back
    // If a write can't happen twice, one check is enough, because sending it again does no harm.
    const found = await (isDone
      ? checkOnce(runCheck)
      : pollForOutcome(runCheck, { deadline: latest, latest }));
    if (found) return close(key, found);
  }
  try {
    const response = await send();
    if (!requiredField || response?.[requiredField] != null) return close(key, response);
    // The record may be listed later, or this check may fail. Then the next attempt checks again.
    unsettledWrites.set(key, { before, latest: 0, expiresAt: Date.now() + lateMs });
    const found = await checkOnce(runCheck);
    return found ? close(key, found) : response;
  } catch (failure) {
    if (isRefused(failure)) {
      const hasFailed = failure.kind === 'failed';
      // The server may still complete a write that it reported as failed, so the next attempt first
      // checks for it once. Without an `operationKey`, that check is skipped after `lateMs`, because
      // a matching entry may then come from another write.
      const expiresAt = Date.now() + lateMs;
      if (hasFailed) unsettledWrites.set(key, { before, latest: 0, expiresAt });
      else unsettledWrites.delete(key);
      const done = (isDone || hasFailed) && (await checkOnce(runCheck, key));
      if (done) return close(key, done);
    }
    if (isLost(failure)) {
      const lostAt = Date.now();
      const expiresAt = lostAt + RETRY_WINDOW_MS;
      unsettledWrites.set(key, { before, latest: lostAt + lateMs, expiresAt });
      const found = await findLostWrite(write, runCheck, lostAt);
      if (found) return close(key, found);
    }
    throw failure;
  }
}

/** Returns the result of a lost write, or null if it can't take effect any more. */
async function findLostWrite<Result>(
  { patience, waitForOutcome, refreshLater, caller }: Write<Result>,
  runCheck: () => ReturnType<OutcomeCheck<Result>>,
  lostAt: number,
): Promise<Result | null> {
  const { checkMs, lateMs } = PATIENCE[patience];
  const latest = lostAt + lateMs;
  const deadline = waitForOutcome ? Number.POSITIVE_INFINITY : lostAt + checkMs;
  try {
    return await pollForOutcome(runCheck, { deadline, latest });
  } catch (error) {
    // A failed refresh needs no message of its own.
    const refresh = () => refreshLater?.(makeQuietOptions(caller)).catch(() => {});
    if (refreshLater && isUnclear(error)) setTimeout(refresh, latest - Date.now());
    throw error;
  }
}

/** Marks a write as settled, so that later entries aren't taken for its result. */
function close<Result>(key: string, response: Result): Result {
  unsettledWrites.delete(key);
  return response;
}

/** If this read fails, nothing is sent: new entries couldn't be told apart from existing ones. */
async function readBefore(
  strategy: OutcomeComparison<unknown>,
  options: ReadOptions,
): Promise<unknown> {
  try {
    return await strategy.before(options);
  } catch (error) {
    throw isTechnicalFailure(error) ? new ApiClientError(error.message, { kind: 'unsent' }) : error;
  }
}

async function checkOnce<Result>(
  runCheck: () => ReturnType<OutcomeCheck<Result>>,
  key?: string,
): ReturnType<OutcomeCheck<Result>> {
  try {
    return await runCheck();
  } catch (error) {
    if (isSignedOutError(error)) throw error;
    if (key && isUnclear(error)) unsettledWrites.delete(key); // no check can reveal the outcome
    return null; // the write's own response decides
  }
}
