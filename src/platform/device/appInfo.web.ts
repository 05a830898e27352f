import { ClientPlatform } from '@/shared/config/client-identity';
import { readBuildInfo, readWebDeployVersion } from './buildInfo';

export function readClientPlatform(): ClientPlatform {
  return ClientPlatform.Web;
}

export function isAndroidEmulator(): boolean {
  return false;
}

/** The server compares it with what is deployed: any other one would be offered a reload for ever. */
export function readClientVersion(): string {
  return readWebDeployVersion() || readBuildInfo().version || 'Unknown';
}

/** A page is not installed. */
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
