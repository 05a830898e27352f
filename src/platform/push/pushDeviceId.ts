import { readSystemDeviceId } from '@/platform/device/appInfo';
import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import { generateShortId } from '@/shared/ids';

let pending: Promise<string> | null = null;

/** Returns the id of this device for push registrations and analytics. */
export function getOrCreatePushDeviceId(): Promise<string> {
  // Concurrent first calls must not create two ids.
  pending ??= findOrMakeId().finally(() => {
    pending = null;
  });
  return pending;
}

async function findOrMakeId(): Promise<string> {
  const existingId =
    readSystemDeviceId() ||
    (await AppStorage.getItem(STORAGE_KEYS.PUSH_TOKEN_INSTALLATION_ID))?.trim();
  if (existingId) return existingId;
  const newId = `SYS_${generateShortId(16)}`;
  await AppStorage.setItem(STORAGE_KEYS.PUSH_TOKEN_INSTALLATION_ID, newId);
  return newId;
}
