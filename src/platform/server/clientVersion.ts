import Constants from 'expo-constants';
import { readClientPlatform, readClientVersion } from '@/platform/device/appInfo';
import { toTrimmedStringOrUndefined } from '@/shared/util/values';

export function logClientVersionAtStartup(): void {
  console.log(`[client] 当前版本 (${readClientPlatform()}): ${readClientVersion()}`);
}

/** Web builds only: their package has no version of its own. */
export function readWebDeployVersion(): string | null {
  return toTrimmedStringOrUndefined(Constants.expoConfig?.extra?.deployVersion) ?? null;
}
