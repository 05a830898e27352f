import { DEFAULT_API_TIMEOUT, sharedConfig } from '@/shared/config/settings';
import { resolveApiUrl } from './apiEnvOverride';

export const env = {
  NODE_ENV: process.env.NODE_ENV ?? 'production',
  IS_DEV: __DEV__,
  IS_DEBUG: process.env.EXPO_PUBLIC_IS_DEBUG === 'true',
  /** Changes when a developer switches the server, so callers must not store it. */
  get API_URL(): string {
    return resolveApiUrl();
  },
  API_TIMEOUT: DEFAULT_API_TIMEOUT,
  SENTRY_DSN: sharedConfig.sentryDsn,
};
