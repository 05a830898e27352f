import { captureException } from '@/platform/crash/crashReporting';
import { notice } from '@/platform/notice';
import { LoginGate } from '@/platform/session/LoginGate';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { ApiClientError, isSignedOutError, isUnclear } from './ApiClientError';

/**
 * Shows the message of a caught error, unless the error is already handled or the session has
 * ended. If `wording` is a text, it is shown for errors without a message. If it is a function, its
 * result replaces the message, even for handled errors, but not if the outcome is unclear.
 */
export function showFailure(error: unknown, wording?: string | ((reason: string) => string)): void {
  if (isSignedOutError(error)) return;
  const isApiError = ApiClientError.isApiClientError(error);
  const reason = readMessage(error);
  const replacement =
    typeof wording === 'function' && !isUnclear(error) ? wording(reason || '请求失败') : undefined;
  if (replacement === undefined && isApiError && error.isHandled) return;
  const text = replacement ?? (reason || (typeof wording === 'string' ? wording : '请求失败'));
  notice.error(text);
  if (isApiError) Object.assign(error, { isHandled: true, shownMessage: text });
}

/**
 * Returns the message that users can read. A `TypeError` has none: it means that a response lacks
 * data or that the app has a bug, and its English message is for developers.
 */
function readMessage(error: unknown): string {
  if (error instanceof TypeError) {
    captureException(error);
    return '';
  }
  return error instanceof Error ? error.message : String(error);
}

/**
 * If a request failed because the session has ended, shows a message, unless a user has signed in
 * since. For pages that stay open, where a tap would otherwise seem to be ignored.
 */
export function showSignedOut(error: unknown, text?: string): void {
  if (!isSignedOutError(error) || useGlobalAuthStore.getState().isAuthenticated) return;
  notice.error(text ?? error.message);
}

/**
 * Shows why an action failed, even if the reason is that the session has ended. While a sign-in is
 * pending, it omits that reason, so the sign-in forms don't use it.
 */
export function showTapFailure(error: unknown, wording?: Parameters<typeof showFailure>[1]): void {
  showFailure(error, wording);
  // Pages that require a sign-in have already opened it, with a message of its own.
  if (!LoginGate.hasTicket()) showSignedOut(error);
}
