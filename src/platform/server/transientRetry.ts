import axios, { type AxiosError, type AxiosResponse } from 'axios';
import { generateId } from '@/shared/ids';
import { sleep } from '@/shared/util/timing';
import { type ApiCallOptions, httpClient } from './httpClient';

const TRANSIENT_RETRY_SAFE_METHODS = ['GET', 'HEAD', 'OPTIONS'];
export const TRANSIENT_RETRY_STATUS_CODES = [408, 412, 429, 502, 503, 504];
/** The delays between attempts, 30 seconds in total. */
const TRANSIENT_RETRY_DELAYS_MS = [2000, 5000, 10_000, 13_000];

/**
 * The start or end of a write, or of the retries of a read. The network banner depends on these
 * events.
 */
export type ApiClientRetryEvent =
  { type: 'started'; requestId: string; isWrite: boolean } | { type: 'ended'; requestId: string };
type RetryListener = (event: ApiClientRetryEvent) => void;

const listeners = new Set<RetryListener>();

export function subscribeApiClientRetry(listener: RetryListener): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

function emitApiClientRetry(event: ApiClientRetryEvent): void {
  for (const listener of listeners) listener(event);
}

/** Shows the network banner if `run` takes long. */
export async function withNetworkBanner<Result>(
  run: () => Promise<Result>,
  { isWrite } = { isWrite: true },
): Promise<Result> {
  const requestId = generateId('request');
  emitApiClientRetry({ type: 'started', requestId, isWrite });
  try {
    return await run();
  } finally {
    emitApiClientRetry({ type: 'ended', requestId });
  }
}

export function shouldRetryTransientError(error: unknown): error is AxiosError {
  return (
    axios.isAxiosError(error) &&
    TRANSIENT_RETRY_SAFE_METHODS.includes(error.config?.method?.toUpperCase() ?? '') &&
    TRANSIENT_RETRY_STATUS_CODES.includes(error.response?.status ?? 0)
  );
}

/** Repeats a read after a transient error. Returns the first success, or throws the last error. */
export function retryTransientRequest(error: AxiosError): Promise<AxiosResponse> {
  return withNetworkBanner(() => sendAgain(error), { isWrite: false });
}

async function sendAgain(error: AxiosError): Promise<AxiosResponse> {
  const { retryWindowMs = Number.POSITIVE_INFINITY }: ApiCallOptions = error.config ?? {};
  const startedAt = Date.now();
  let lastError: unknown = error;
  let dueAt = startedAt;
  for (const delay of TRANSIENT_RETRY_DELAYS_MS) {
    dueAt += delay;
    if (dueAt - startedAt > retryWindowMs) break;
    const wait = dueAt - Date.now();
    if (wait < 0) continue; // the previous attempt took so long that this one is skipped
    await sleep(wait);
    try {
      return await httpClient.request(error.config ?? {});
    } catch (attemptError) {
      lastError = attemptError;
      if (!shouldRetryTransientError(attemptError)) break;
    }
  }
  throw lastError;
}
