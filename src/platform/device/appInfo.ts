import {
  applicationId,
  getAndroidId,
  nativeApplicationVersion,
  nativeBuildVersion,
} from 'expo-application';
import { isDevice, modelName } from 'expo-device';
import { Platform } from 'react-native';
import { ClientPlatform } from '@/shared/config/client-identity';

export function readClientPlatform(): ClientPlatform {
  return ClientPlatform.Android;
}

export function isAndroidEmulator(): boolean {
  return !isDevice;
}

/** The version of the installed package; updates over the air don't change it. */
export function readClientVersion(): string {
  return nativeApplicationVersion || 'Unknown';
}

/** What the system knows of the installed package. */
export function readInstalledPackage(): Record<'id' | 'version' | 'buildNumber', string | null> {
  return { id: applicationId, version: nativeApplicationVersion, buildNumber: nativeBuildVersion };
}

/** The level of the system's programming interface. */
export function readOsVersion(): string {
  return String(Platform.Version);
}

/** The system's own id of this installation; blank where it has none. */
export function readSystemDeviceId(): string {
  return getAndroidId()?.trim() ?? '';
}

/** The model's name; the one that the owner chose often tells who they are. */
export function readDeviceName(): string | undefined {
  return modelName ?? undefined;
}
