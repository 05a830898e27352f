import { ClientPlatform } from '@/shared/config/client-identity';
import { readBuildInfo } from './buildInfo';

export function readClientPlatform(): ClientPlatform {
  return ClientPlatform.Web;
}

export function readClientVersion(): string {
  return readBuildInfo().version || 'Unknown';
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
