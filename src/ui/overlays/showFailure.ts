import { ApiClientError } from '@/platform/server/ApiClientError';
import { message } from './toast/message';

/** Toasts a failure in the caller's own words, in place of what the server client has shown. */
export function showFailure(prefix: string, error: unknown): void {
  if (ApiClientError.isApiClientError(error) && error.signedOut) return;
  message.error(`${prefix}${error instanceof Error ? error.message : error}`);
}
