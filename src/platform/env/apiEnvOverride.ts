import { create } from 'zustand';
import { isAndroidEmulator } from '@/platform/device/appInfo';
import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import { readLocalOtaIdentity } from '@/platform/updates/otaIdentity';
import {
  channelToServerEnv,
  getApiBaseUrl,
  getServerUrl,
  ServerEnv,
} from '@/shared/config/server-env';
import { ANDROID_EMULATOR_HOST_LOOPBACK, sharedConfig } from '@/shared/config/settings';
import { trimText } from '@/shared/util/text';

const BUILD_CHANNEL = trimText(process.env.EXPO_PUBLIC_UPDATE_CHANNEL) || 'production';

const OVERRIDE_LABELS = new Map<ServerEnv | null, string>([
  [ServerEnv.Pre, '预发'],
  [ServerEnv.Production, '生产'],
]);

type ApiEnvOverrideState = {
  /** The server that a developer has chosen instead of the build's own. */
  override: ServerEnv | null;
  setOverride: (override: ServerEnv | null) => void;
};

export const useApiEnvOverrideStore = create<ApiEnvOverrideState>()((set) => ({
  override: null,
  setOverride: (override) => set({ override }),
}));

/**
 * Replaces localhost on an emulator, where it means the emulator itself instead of the development
 * machine. Phones can use localhost, because `adb reverse` forwards it.
 */
function compatLocalhost(address: string): string {
  if (!isAndroidEmulator()) return address;
  return address.replace(
    /^(https?:\/\/)(?:localhost|127\.0\.0\.1)(?=[:/?#]|$)/i,
    `$1${ANDROID_EMULATOR_HOST_LOOPBACK}`,
  );
}

// The app builds media addresses from `cdnUrl`, so one replacement here is enough.
sharedConfig.cdnUrl = compatLocalhost(sharedConfig.cdnUrl);

function readRuntimeEnv(): ServerEnv | null {
  const { channel } = readLocalOtaIdentity();
  return channel === 'pre' || channel === 'production' ? channelToServerEnv(channel) : null;
}

function resolveBuildEnv(): ServerEnv {
  return readRuntimeEnv() ?? channelToServerEnv(BUILD_CHANNEL);
}

/** Returns the API address of the build's own server, regardless of a developer's choice. */
export function resolveDefaultApiUrl(): string {
  return compatLocalhost(getApiBaseUrl(resolveBuildEnv()));
}

export function isApiEnvOverrideActive(override: ServerEnv | null): boolean {
  return override !== null && compatLocalhost(getApiBaseUrl(override)) !== resolveDefaultApiUrl();
}

export function resolveApiUrl(): string {
  const { override } = useApiEnvOverrideStore.getState();
  return override === null ? resolveDefaultApiUrl() : compatLocalhost(getApiBaseUrl(override));
}

/** Returns the API address for the running update's channel. Only shown to developers. */
export function resolveNativeApiUrlFromChannel(): string | undefined {
  const env = readRuntimeEnv();
  return env ? getApiBaseUrl(env) : undefined;
}

/** Returns the address of the build's own server, for links to its web pages. */
export function resolvePublicServerUrl(): string {
  return compatLocalhost(getServerUrl(resolveBuildEnv()));
}

export function parseApiUrlOverride(value: string | null | undefined): ServerEnv | null {
  if (value == null) return null;
  if (value === ServerEnv.Pre || value === ServerEnv.Production) return value;
  throw new Error(`非法 API 环境覆盖：${value}`);
}

export function formatApiUrlOverrideLabel(override: ServerEnv | null): string {
  return OVERRIDE_LABELS.get(override) ?? '跟随构建';
}

/**
 * Restores the server that a developer has chosen. If the stored value is invalid, deletes it and
 * throws, so that the next attempt succeeds.
 */
export async function hydrateApiUrlOverride(): Promise<void> {
  const stored = await AppStorage.getItem(STORAGE_KEYS.DEV_API_SERVER_ENV_OVERRIDE);
  try {
    useApiEnvOverrideStore.getState().setOverride(parseApiUrlOverride(stored));
  } catch (error) {
    await AppStorage.removeItem(STORAGE_KEYS.DEV_API_SERVER_ENV_OVERRIDE);
    throw error;
  }
}
