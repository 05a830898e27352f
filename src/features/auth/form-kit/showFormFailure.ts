import { isSignedOutError } from '@/platform/server/ApiClientError';
import { showUnreported } from '@/platform/server/showUnreported';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { T } from '@/shared/i18n/translate';
import { message } from '@/ui/overlays/toast/message';

/**
 * Nobody else tells of a refused session: other pages are left then, but a sign-in page stays open
 * and would seem to ignore the press. Whoever has signed in meanwhile doesn't hear of it.
 */
export function showFormFailure(error: unknown, fallbackText: string): void {
  if (!isSignedOutError(error)) showUnreported(error, T(fallbackText));
  else if (!useGlobalAuthStore.getState().isAuthenticated) message.error(error.message);
}
