import { notice } from '@/platform/notice';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { ApiClientError, isSignedOutError, isUnclear } from './ApiClientError';

/**
 * Tells of a caught error what nobody has told yet: its own text, or `say` where it has none. A function
 * puts words of the page's own in the place of what has been shown.
 */
export function showFailure(error: unknown, say?: string | ((reason: string) => string)): void {
  if (isSignedOutError(error)) return;
  const isCall = ApiClientError.isApiClientError(error);
  const reason = (error instanceof Error ? error.message : String(error)) || '';
  const words = typeof say === 'function' && !isUnclear(error) ? say(reason) : undefined;
  if (words === undefined && isCall && error.isTold) return;
  const text = words ?? (reason || (typeof say === 'string' ? say : '请求失败'));
  notice.error(text);
  if (isCall) Object.assign(error, { isTold: true, toldAs: text });
}

/**
 * For a page that stays open when the session has run out, of which nobody else tells: the press would
 * seem to be ignored. Whoever has signed in meanwhile doesn't hear of it.
 */
export function showSignedOut(error: unknown, text?: string): void {
  if (!isSignedOutError(error) || useGlobalAuthStore.getState().isAuthenticated) return;
  notice.error(text ?? error.message);
}

/** For a press on a page that guests see, too. */
export function showPressFailure(error: unknown, say?: Parameters<typeof showFailure>[1]): void {
  showFailure(error, say);
  showSignedOut(error);
}
