import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import { ApiClientError, isSignedOutError, isTechnicalFailure, isUnclear } from './ApiClientError';
import type { Caller } from './caller';
import type { OutcomeCheck, OutcomeComparison, OutcomeOptions } from './outcome';
import { PATIENCE, type Patience } from './patience';
import { pollForOutcome } from './pollForOutcome';
import { makeQuietOptions } from './readOptions';
import { sendUntilAnswered } from './sendUntilAnswered';
import { withNetworkBanner } from './transientRetry';

/** How long an identical request without an `operationKey` counts as a retry of a lost write. */
const RETRY_WINDOW_MS = 10 * 60_000;

type UnsettledWrite = {
  /** The state before the first attempt, for the outcome check. */
  before: unknown;
  /** When the response was lost. 0 for an unconfirmed write, for which a retry checks only once. */
  lostAt: number;
  /** After this time, an identical request without an `operationKey` counts as a new write. */
  expiresAt: number;
};

/** Lost and unconfirmed writes. A retry first checks whether the write has taken effect. */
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
  const find = async () => sendOrFind(await prepareAttempt(write, strategy, key));
  const run = () => (isSlow ? find() : withNetworkBanner(find));
  if (patience === 'short') return run();
  const running = writesInProgress.get(key) ?? run().finally(() => writesInProgress.delete(key));
  writesInProgress.set(key, running);
  return running as Promise<Result>;
}

/** One attempt to send a write. Its check also finds the result of an earlier attempt. */
type Attempt<Result> = Write<Result> & {
  key: string;
  before: unknown;
  /** When an earlier attempt was sent or lost. Undefined for a first attempt. */
  lostAt?: number;
  check: () => ReturnType<OutcomeCheck<Result>>;
};

/** Reads the state before the write, unless an earlier attempt has already done so. */
async function prepareAttempt<Result>(
  write: Write<Result>,
  strategy: OutcomeCheck<Result> | OutcomeComparison<Result>,
  key: string,
): Promise<Attempt<Result>> {
  const comparison: OutcomeComparison<Result> =
    typeof strategy === 'object' ? strategy : { before: async () => null, check: strategy };
  const options = makeQuietOptions(write.caller);
  const unsettled = unsettledWrites.get(key);
  const isRetry = unsettled && (write.operationKey || Date.now() < unsettled.expiresAt);
  const { before, lostAt } = isRetry
    ? unsettled
    : { before: await comparison.before(options).catch(failUnsent), lostAt: comparison.sentAt };
  const check = async () => {
    const found = await comparison.check(options, before as never);
    if (found) unsettledWrites.delete(key); // so that later entries aren't taken for its result
    return found;
  };
  return { ...write, key, before, lostAt, check };
}

/** If the first read fails, nothing is sent, because new entries couldn't be recognised. */
function failUnsent(error: unknown): never {
  throw isTechnicalFailure(error) ? new ApiClientError(error.message, { kind: 'unsent' }) : error;
}

/** Sends the write, unless an earlier attempt has taken effect. Returns the result in both cases. */
async function sendOrFind<Result>(attempt: Attempt<Result>): Promise<Result> {
  const { key, send, requiredField } = attempt;
  const earlierResult = await findEarlier(attempt);
  if (earlierResult) return earlierResult;
  try {
    const response = await send();
    const isComplete = !requiredField || response?.[requiredField] != null;
    if (!isComplete) return (await checkUnconfirmed(attempt)) || response;
    unsettledWrites.delete(key);
    return response;
  } catch (failure) {
    const result = await findAfterFailure(attempt, failure);
    if (result) return result;
    throw failure;
  }
}

/** Returns the result of an earlier attempt, or a falsy value if the write has to be sent. */
async function findEarlier<Result>(attempt: Attempt<Result>) {
  const { lostAt, isDone, patience, check } = attempt;
  if (lostAt === undefined) return null;
  // If a write can't happen twice, one check is enough, because sending it again does no harm.
  if (isDone) return checkOnce(attempt);
  // The clock may have been set back.
  const latest = Math.min(lostAt, Date.now()) + PATIENCE[patience].lateMs;
  return pollForOutcome(check, { deadline: latest, latest });
}

/** Returns the result if the write took effect despite its failure, otherwise a falsy value. */
async function findAfterFailure<Result>(attempt: Attempt<Result>, failure: unknown) {
  switch (ApiClientError.isApiClientError(failure) && failure.kind) {
    case 'refused':
      unsettledWrites.delete(attempt.key);
      return attempt.isDone && checkOnce(attempt);
    case 'failed':
      return checkUnconfirmed(attempt);
    case 'lost':
    case 'abandoned':
      return findLostWrite(attempt);
    default:
      return null; // for example, the write never left the device
  }
}

/**
 * Checks once for a write that the server reported as failed, or accepted without returning its
 * record. The write may still take effect, so the next attempt begins with another check.
 */
function checkUnconfirmed<Result>(attempt: Attempt<Result>) {
  const { key, before, patience } = attempt;
  // After this time, a matching entry may come from another write.
  const expiresAt = Date.now() + PATIENCE[patience].lateMs;
  unsettledWrites.set(key, { before, lostAt: 0, expiresAt });
  return checkOnce(attempt);
}

/** Returns the result of a lost write, or null if it can't take effect any more. */
async function findLostWrite<Result>(attempt: Attempt<Result>) {
  const { key, before, check, patience, waitForOutcome, refreshLater, caller } = attempt;
  const { checkMs, lateMs } = PATIENCE[patience];
  const lostAt = Date.now();
  unsettledWrites.set(key, { before, lostAt, expiresAt: lostAt + RETRY_WINDOW_MS });
  const latest = lostAt + lateMs;
  const deadline = waitForOutcome ? Number.POSITIVE_INFINITY : lostAt + checkMs;
  try {
    return await pollForOutcome(check, { deadline, latest });
  } catch (error) {
    // A failed refresh needs no message of its own.
    const refresh = () => refreshLater?.(makeQuietOptions(caller)).catch(() => {});
    if (refreshLater && isUnclear(error)) setTimeout(refresh, latest - Date.now());
    throw error;
  }
}

async function checkOnce<Result>({ key, check }: Attempt<Result>) {
  try {
    return await check();
  } catch (error) {
    if (isSignedOutError(error)) throw error;
    if (isUnclear(error)) unsettledWrites.delete(key); // no check can reveal the outcome
    return null; // the write's own response decides
  }
}
