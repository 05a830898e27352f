import { notice } from '@/platform/notice';
import { isSignedOutError } from './ApiClientError';

/** Toasts a failure in the caller's own words, in place of what the server client has shown. */
export function showFailure(prefix: string, error: unknown, suffix = ''): void {
  if (isSignedOutError(error)) return;
  notice.error(`${prefix}${error instanceof Error ? error.message : error}${suffix}`);
}
