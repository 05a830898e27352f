import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';

const FIRST_INSTALL_UPDATE_DEFER_MS = 3_600_000;

/**
 * Whether to postpone updates, so that new users can get to know the app first. The delay lasts an
 * hour from the first update that is due on this device.
 */
export async function shouldDeferVersionAutoPresentForFirstInstall(): Promise<boolean> {
  const firstOpenAt = await AppStorage.getItem(STORAGE_KEYS.APP_FIRST_OPEN_AT);
  if (firstOpenAt === null) {
    // If the storage is full, the time can't be stored, and updates would be postponed forever.
    return AppStorage.setItem(STORAGE_KEYS.APP_FIRST_OPEN_AT, String(Date.now())).then(
      () => true,
      () => false,
    );
  }
  const age = Date.now() - Number(firstOpenAt);
  // A clock that was wrong at the first start must not postpone updates for years.
  return age >= 0 && age < FIRST_INSTALL_UPDATE_DEFER_MS;
}
