import { notice } from '@/platform/notice';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { ApiClientError, isRefused, isSignedOutError } from './ApiClientError';

/** Toasts a failure with its reason, in place of what the server client has shown. */
export function showFailure(prefix: string, error: unknown, suffix = ''): void {
  const reason = error instanceof Error ? error.message : String(error);
  showFailureText(error, `${prefix}${reason}${suffix}`);
}

/**
 * Toasts a text of the caller's own, whatever the reason. One that only asks for another try is given
 * `unlessRefused`: what the server refuses, say because it concerns something deleted, meets the same
 * answer again, and its own words are shown.
 */
export function showFailureText(
  error: unknown,
  text: string,
  { unlessRefused = false } = {},
): void {
  if (isSignedOutError(error)) return;
  // What may have succeeded is no failure.
  const isUnclear = ApiClientError.isApiClientError(error) && error.isUnclear;
  notice.error(isUnclear || (unlessRefused && isRefused(error)) ? error.message : text);
}

/**
 * For a page that stays open when the session has run out, of which nobody else tells: the press would
 * seem to be ignored. Whoever has signed in meanwhile doesn't hear of it.
 */
export function showSignedOut(error: unknown, text?: string): void {
  if (!isSignedOutError(error) || useGlobalAuthStore.getState().isAuthenticated) return;
  notice.error(text ?? error.message);
}

/** For a call that was silent until its failure was certain: shows what the server client kept back. */
export function showSilenced(error: unknown): void {
  if (ApiClientError.isApiClientError(error) && !error.isSilent) showFailure('', error);
}
