import { isRefused, isSignedOutError } from './ApiClientError';
import type { ApiCallOptions } from './httpClient';
import type { Look } from './outcome';
import { makeReadOptions } from './readOptions';

/** Whether the server has said no because what it was asked about is gone. */
export async function isRefusedAsGone(failure: unknown, isGone: Look<true>): Promise<boolean> {
  if (!isRefused(failure)) return false;
  try {
    return Boolean(await isGone(makeReadOptions()));
  } catch (error) {
    if (isSignedOutError(error)) throw error;
    return false;
  }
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
