import Constants from 'expo-constants';
import { toTrimmedStringOrUndefined } from '@/shared/util/values';

/** The running script's own settings; an update over the air brings newer ones. */
export function readBuildInfo() {
  const { version, ios, android } = Constants.expoConfig ?? {};
  return {
    identifier: ios?.bundleIdentifier ?? android?.package,
    version,
    buildNumber: ios?.buildNumber ?? android?.versionCode?.toString(),
  };
}

/** Web builds only: they have no package that carries a version, and are deployed more often. */
export function readWebDeployVersion(): string | null {
  return toTrimmedStringOrUndefined(Constants.expoConfig?.extra?.deployVersion) ?? null;
}
