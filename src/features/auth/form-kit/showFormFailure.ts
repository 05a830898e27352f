import { ApiClientError } from '@/platform/server/ApiClientError';
import { showUnreported } from '@/platform/server/showUnreported';
import { T } from '@/shared/i18n/translate';
import { message } from '@/ui/overlays/toast/message';

/**
 * Nobody else tells of a refused session: other pages are left then, but a sign-in page stays open
 * and would seem to ignore the press.
 */
export function showFormFailure(error: unknown, fallbackText: string): void {
  if (ApiClientError.isApiClientError(error) && error.signedOut) message.error(error.message);
  else showUnreported(error, T(fallbackText));
}
