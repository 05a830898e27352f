import { ClientPlatform } from '@/shared/config/client-identity';
import { readBuildInfo, readWebDeployVersion } from './buildInfo';

export function readClientPlatform(): ClientPlatform {
  return ClientPlatform.Web;
}

export function isAndroidEmulator(): boolean {
  return false;
}

/** The server compares this with the deployed version. The app offers a reload if they differ. */
export function readClientVersion(): string {
  return readWebDeployVersion() || readBuildInfo().version || 'Unknown';
}

/** Returns null for each field, because a web page isn't installed. */
export function readInstalledPackage(): Record<'id' | 'version' | 'buildNumber', string | null> {
  return { id: null, version: null, buildNumber: null };
}

export function readOsVersion(): string {
  return '';
}

export function readSystemDeviceId(): string {
  return '';
}

export function readDeviceName(): string | undefined {
  return undefined;
}
