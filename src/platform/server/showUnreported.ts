import { notice } from '@/platform/notice';
import { ApiClientError } from './ApiClientError';

/** Toasts a caught error, unless the server client has dealt with it already. */
export function showUnreported(error: unknown, fallbackText: string): void {
  if (ApiClientError.isApiClientError(error)) return;
  notice.error((error instanceof Error && error.message) || fallbackText);
}
