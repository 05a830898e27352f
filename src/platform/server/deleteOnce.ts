import { isRefused, isSignedOutError, isUnanswered } from './ApiClientError';
import type { Caller } from './caller';
import { type LookOptions, lookForOutcome, makeLookOptions } from './lookForOutcome';
import { showSilenced } from './showFailure';

/** Reads the thing itself, or the list in which it would stand. */
type IsGone = (options: LookOptions) => Promise<boolean>;

/**
 * Deletes what may be gone already: then that counts as deleted, whether the answer got lost or the
 * server refuses to do it twice. Gives the answer, null where there is none. A failure has been
 * shown once this rejects.
 */
export async function deleteOnce<Answer>(
  send: (options: { caller: Caller; silentError: true }) => Promise<Answer>,
  isGone: IsGone,
): Promise<Answer | null> {
  const { caller } = makeLookOptions();
  try {
    return await send({ caller, silentError: true }).catch(async (failure) => {
      const isDone = isUnanswered(failure)
        ? await lookForOutcome(async (options) => (await isGone(options)) || null)
        : await isRefusedAsGone(failure, isGone);
      if (!isDone) throw failure;
      return null;
    });
  } catch (error) {
    showSilenced(error);
    throw error;
  }
}

/** Whether the server has said no because there is nothing left to delete. */
export async function isRefusedAsGone(failure: unknown, isGone: IsGone): Promise<boolean> {
  if (!isRefused(failure)) return false;
  try {
    return await isGone(makeLookOptions());
  } catch (error) {
    if (isSignedOutError(error)) throw error;
    return false; // what the server has said stands
  }
}
