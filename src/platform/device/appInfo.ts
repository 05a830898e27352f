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

/** Returns the version of the installed package, which over-the-air updates don't change. */
export function readClientVersion(): string {
  return nativeApplicationVersion || 'Unknown';
}

export function readInstalledPackage(): Record<'id' | 'version' | 'buildNumber', string | null> {
  return { id: applicationId, version: nativeApplicationVersion, buildNumber: nativeBuildVersion };
}

/** Returns Android's API level. */
export function readOsVersion(): string {
  return String(Platform.Version);
}

/** Returns Android's id of this device for this app, or an empty text if there is none. */
export function readSystemDeviceId(): string {
  return getAndroidId()?.trim() ?? '';
}

/** Returns the model's name, because the phone's own name often contains the name of its owner. */
export function readDeviceName(): string | undefined {
  return modelName ?? undefined;
}
