import { type Caller, readCaller } from './caller';
import type { ApiCallOptions } from './httpClient';

/** The options that endpoint wrappers accept for a read. */
export type ReadOptions = Pick<
  ApiCallOptions,
  'caller' | 'silentError' | 'retryWindowMs' | 'timeout'
>;

/**
 * For a read that should fail early and without a message, because the caller repeats the read or
 * can do without it.
 */
export const makeQuietOptions = (caller: Caller = readCaller()): ReadOptions => ({
  caller,
  silentError: true,
  retryWindowMs: 0,
  // Long enough for a slow server, and short enough to notice a dead connection soon.
  timeout: 14_000,
});
