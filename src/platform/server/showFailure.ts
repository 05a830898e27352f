import { notice } from '@/platform/notice';
import { ApiClientError, isRefused, isSignedOutError } from './ApiClientError';

/** Toasts a failure in the caller's own words, in place of what the server client has shown. */
export function showFailure(prefix: string, error: unknown, suffix = ''): void {
  if (isSignedOutError(error)) return;
  const text = error instanceof Error ? error.message : String(error);
  // What may have succeeded is no failure.
  const isUnclear = ApiClientError.isApiClientError(error) && error.isUnclear;
  notice.error(isUnclear ? text : `${prefix}${text}${suffix}`);
}

/**
 * For a text that asks for another try. What the server refuses, say because it concerns something
 * deleted, meets the same answer again: then its own words are shown.
 */
export function showRetryable(error: unknown, text: string): void {
  if (!isSignedOutError(error)) notice.error(isRefused(error) ? error.message : text);
}

/** For a call that was silent until its failure was certain: shows what the server client kept back. */
export function showSilenced(error: unknown): void {
  if (ApiClientError.isApiClientError(error)) showFailure('', error);
}
