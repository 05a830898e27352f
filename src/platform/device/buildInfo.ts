import Constants from 'expo-constants';
import { toTrimmedStringOrUndefined } from '@/shared/util/values';

/** Returns the settings of the running script, which an over-the-air update replaces. */
export function readBuildInfo() {
  const { version, ios, android } = Constants.expoConfig ?? {};
  return {
    identifier: ios?.bundleIdentifier ?? android?.package,
    version,
    buildNumber: ios?.buildNumber ?? android?.versionCode?.toString(),
  };
}

/** Null except in web builds, which have no package version and are deployed more often. */
export function readWebDeployVersion(): string | null {
  return toTrimmedStringOrUndefined(Constants.expoConfig?.extra?.deployVersion) ?? null;
}
