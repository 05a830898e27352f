import { isRefused, isSignedOutError } from './ApiClientError';
import type { ApiCallOptions } from './httpClient';
import type { OutcomeCheck } from './outcome';
import { makeQuietOptions } from './readOptions';

/** Whether the server rejected a request because its subject no longer exists. */
export async function isRefusedAsDeleted(
  failure: unknown,
  isDeleted: OutcomeCheck<true>,
): Promise<boolean> {
  if (!isRefused(failure)) return false;
  try {
    return Boolean(await isDeleted(makeQuietOptions()));
  } catch (error) {
    if (isSignedOutError(error)) throw error;
    return false;
  }
}

/** Returns what `read` loads, or null if it fails because its subject no longer exists. */
export async function readUnlessDeleted<Result>(
  read: (options: ApiCallOptions) => Promise<Result>,
  isDeleted: OutcomeCheck<true>,
): Promise<Result | null> {
  try {
    return await read({ silentError: true });
  } catch (error) {
    if (await isRefusedAsDeleted(error, isDeleted)) return null;
    throw error;
  }
}
