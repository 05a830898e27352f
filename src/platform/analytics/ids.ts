import { getOrCreatePushDeviceId } from '@/platform/push/pushDeviceId';
import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import { generateId } from '@/shared/ids';

const ID_SIZE = 21;

let sessionId = generateId('ses', ID_SIZE);
let anonymousId: Promise<string> | undefined;
let deviceId: Promise<string | null> | undefined;

export function getSessionId(): string {
  return sessionId;
}

export function renewSession(): void {
  sessionId = generateId('ses', ID_SIZE);
}

/** Never rejects. An id that can't be stored lasts until the app is closed. */
export function getAnonymousId(): Promise<string> {
  anonymousId ??= findOrMakeAnonymousId();
  return anonymousId;
}

export function getDeviceId(): Promise<string | null> {
  deviceId ??= getOrCreatePushDeviceId().catch((error) => {
    console.warn('[analytics] 读取设备标识失败:', error);
    deviceId = undefined;
    return null;
  });
  return deviceId;
}

async function findOrMakeAnonymousId(): Promise<string> {
  const created = generateId('anon', ID_SIZE);
  try {
    const stored = (await AppStorage.getItem(STORAGE_KEYS.ANALYTICS_ANONYMOUS_ID))?.trim();
    if (stored) return stored;
    await AppStorage.setItem(STORAGE_KEYS.ANALYTICS_ANONYMOUS_ID, created);
  } catch (error) {
    console.warn('[analytics] 匿名标识无法读写，仅本次运行有效:', error);
  }
  return created;
}
