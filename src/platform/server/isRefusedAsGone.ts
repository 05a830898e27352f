import { isRefused, isSignedOutError } from './ApiClientError';
import type { ApiCallOptions } from './httpClient';
import type { Look } from './outcome';
import { makeReadOptions } from './readOptions';

/** Whether the server rejected a request because its subject no longer exists. */
export async function isRefusedAsGone(failure: unknown, isGone: Look<true>): Promise<boolean> {
  if (!isRefused(failure)) return false;
  try {
    return Boolean(await isGone(makeReadOptions()));
  } catch (error) {
    if (isSignedOutError(error)) throw error;
    return false;
  }
}

/** Returns what `read` loads, or null if it fails because its subject no longer exists. */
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
