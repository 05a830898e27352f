import Constants from 'expo-constants';
import { toTrimmedStringOrUndefined } from '@/shared/util/values';

/** Reads the configuration of the running script, not of the installed package. */
export function readBuildInfo() {
  const { version, ios, android } = Constants.expoConfig ?? {};
  return {
    identifier: ios?.bundleIdentifier ?? android?.package,
    version,
    buildNumber: ios?.buildNumber ?? android?.versionCode?.toString(),
  };
}

/** Returns the version of the web deployment, or null if this build has none. */
export function readWebDeployVersion(): string | null {
  return toTrimmedStringOrUndefined(Constants.expoConfig?.extra?.deployVersion) ?? null;
}
