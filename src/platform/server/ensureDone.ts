import { isRefused, isSignedOutError, isUnanswered } from './ApiClientError';
import { readCaller } from './caller';
import type { ApiCallOptions } from './httpClient';
import {
  type LookOptions,
  lookForOutcome,
  makeLookOptions,
  type WriteOptions,
} from './lookForOutcome';
import { showSilenced } from './showFailure';

/** Reads the thing itself, or the list in which it would stand. Gives null or false while undone. */
type Look<Found> = (options: LookOptions) => Promise<Found | null | false>;

/**
 * Writes what can't happen twice, such as a deletion. That it is done already counts as success,
 * whether the answer got lost or the server refuses to do it again. Gives the answer, or what was
 * found in its place. A failure has been shown once this rejects.
 */
export async function ensureDone<Answer, Found>(
  write: (options: WriteOptions) => Promise<Answer>,
  look: Look<Found>,
): Promise<Answer | Found> {
  try {
    return await write({ caller: readCaller(), silentError: true }).catch(async (failure) => {
      const found = isUnanswered(failure)
        ? await lookForOutcome(async (options) => (await look(options)) || null)
        : isRefused(failure) && (await lookOnce(look));
      if (!found) throw failure;
      return found;
    });
  } catch (error) {
    showSilenced(error);
    throw error;
  }
}

/** Whether the server has said no because what it was asked about is gone. */
export async function isRefusedAsGone(failure: unknown, isGone: Look<true>): Promise<boolean> {
  return isRefused(failure) && Boolean(await lookOnce(isGone));
}

/** For what a deletion would touch: null once the thing itself is gone. */
export async function readUnlessGone<Answer>(
  read: (options: ApiCallOptions) => Promise<Answer>,
  isGone: Look<true>,
): Promise<Answer | null> {
  try {
    return await read({ silentError: true });
  } catch (error) {
    if (await isRefusedAsGone(error, isGone)) return null;
    throw error;
  }
}

async function lookOnce<Found>(look: Look<Found>): Promise<Found | null | false> {
  try {
    return await look(makeLookOptions());
  } catch (error) {
    if (isSignedOutError(error)) throw error;
    return null; // what the server has said stands
  }
}
