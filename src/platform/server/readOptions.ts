import { type Caller, readCaller } from './caller';
import type { ApiCallOptions } from './httpClient';

/** For a read that somebody waits for, and that is made again or done without. */
export type ReadOptions = Pick<
  ApiCallOptions,
  'caller' | 'silentError' | 'retryWindowMs' | 'timeout'
>;

export const makeReadOptions = (caller: Caller = readCaller()): ReadOptions => ({
  caller,
  silentError: true,
  retryWindowMs: 0,
  // A slow server answers within it, and who waits on a dead line is told soon.
  timeout: 14_000,
});
