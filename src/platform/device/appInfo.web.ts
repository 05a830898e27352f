import { ClientPlatform } from '@/shared/config/client-identity';
import { readBuildInfo } from './buildInfo';

export function readClientPlatform(): ClientPlatform {
  return ClientPlatform.Web;
}

export function readClientVersion(): string {
  return readBuildInfo().version || 'Unknown';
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
