import Constants from 'expo-constants';

/** The running script's own settings; an update over the air brings newer ones. */
export function readBuildInfo() {
  const { version, ios, android } = Constants.expoConfig ?? {};
  return {
    identifier: ios?.bundleIdentifier ?? android?.package,
    version,
    buildNumber: ios?.buildNumber ?? android?.versionCode?.toString(),
  };
}
