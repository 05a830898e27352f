import { type Caller, readCaller } from './caller';
import type { ApiCallOptions } from './httpClient';
import { LOAD_TIMEOUT_MS } from './timeouts';

/** For a read that somebody waits for, and that is made again or done without. */
export type ReadOptions = Pick<
  ApiCallOptions,
  'caller' | 'silentError' | 'retryWindowMs' | 'timeout'
>;

export const makeReadOptions = (caller: Caller = readCaller()): ReadOptions => ({
  caller,
  silentError: true,
  retryWindowMs: 0,
  timeout: LOAD_TIMEOUT_MS,
});
