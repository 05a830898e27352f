import { type Caller, readCaller } from './caller';
import type { ApiCallOptions } from './httpClient';

/**
 * Options for a read that should fail early and without a message, because the caller repeats the
 * read or can do without it.
 */
export type ReadOptions = Pick<
  ApiCallOptions,
  'caller' | 'silentError' | 'retryWindowMs' | 'timeout'
>;

export const makeReadOptions = (caller: Caller = readCaller()): ReadOptions => ({
  caller,
  silentError: true,
  retryWindowMs: 0,
  // Long enough for a slow server, and short enough to notice a dead connection soon.
  timeout: 14_000,
});
