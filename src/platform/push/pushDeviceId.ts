import { readSystemDeviceId } from '@/platform/device/appInfo';
import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import { generateShortId } from '@/shared/ids';

let pending: Promise<string> | null = null;

/** Push registrations and analytics know the phone by this id. */
export function getOrCreatePushDeviceId(): Promise<string> {
  // Two first callers must not make two ids.
  pending ??= findOrMakeId().finally(() => {
    pending = null;
  });
  return pending;
}

async function findOrMakeId(): Promise<string> {
  const known =
    readSystemDeviceId() ||
    (await AppStorage.getItem(STORAGE_KEYS.PUSH_TOKEN_INSTALLATION_ID))?.trim();
  if (known) return known;
  const made = `SYS_${generateShortId(16)}`;
  await AppStorage.setItem(STORAGE_KEYS.PUSH_TOKEN_INSTALLATION_ID, made);
  return made;
}
