import { cutText } from '@/shared/util/text';
import type { ValueOf } from '@/shared/util/types';
import { toTrimmedStringOrUndefined } from '@/shared/util/values';

export const AnalyticsRequestHeader = {
  AnonymousId: 'x-analytics-anonymous-id',
  SessionId: 'x-analytics-session-id',
  DeviceId: 'x-analytics-device-id',
} as const;

export const ClientRequestHeader = {
  AppVersion: 'x-app-version',
  ClientPlatform: 'x-client-platform',
  OtaUpdateId: 'x-ota-update-id',
  OtaChannel: 'x-ota-channel',
  OtaSkippedUpdateId: 'x-ota-skipped-update-id',
} as const;

export const ClientPlatform = {
  Ios: 'ios',
  Android: 'android',
  Web: 'web',
  Macos: 'macos',
  Windows: 'windows',
  Native: 'native',
} as const;
export type ClientPlatform = ValueOf<typeof ClientPlatform>;

export const CLIENT_PLATFORM_MAX_LENGTH = 40;

/**
 * Accepts any name, because newer clients may run on platforms that `ClientPlatform` doesn't list.
 */
export function parseClientPlatform(value: unknown): string | null {
  const platform = toTrimmedStringOrUndefined(value);
  return platform ? cutText(platform, CLIENT_PLATFORM_MAX_LENGTH) : null;
}
