import { notice } from '@/platform/notice';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { ApiClientError, isSignedOutError, isUnclear } from './ApiClientError';

/**
 * Shows the message of a caught error, unless the user has seen it already. `wording` is the text
 * for an error without a message. If `wording` is a function, its text replaces the message, even
 * one that the user has seen.
 */
export function showFailure(error: unknown, wording?: string | ((reason: string) => string)): void {
  if (isSignedOutError(error)) return;
  const isCall = ApiClientError.isApiClientError(error);
  const reason = (error instanceof Error ? error.message : String(error)) || '';
  const ownText = typeof wording === 'function' && !isUnclear(error) ? wording(reason) : undefined;
  if (ownText === undefined && isCall && error.isHandled) return;
  const text = ownText ?? (reason || (typeof wording === 'string' ? wording : '请求失败'));
  notice.error(text);
  if (isCall) Object.assign(error, { isHandled: true, shownMessage: text });
}

/**
 * Reports that the session has ended. For pages that stay open then, where a tap would otherwise
 * seem to be ignored. Does nothing if a user has signed in since.
 */
export function showSignedOut(error: unknown, text?: string): void {
  if (!isSignedOutError(error) || useGlobalAuthStore.getState().isAuthenticated) return;
  notice.error(text ?? error.message);
}

/** Reports a failed tap on a page that guests can also see. */
export function showTapFailure(error: unknown, wording?: Parameters<typeof showFailure>[1]): void {
  showFailure(error, wording);
  showSignedOut(error);
}
