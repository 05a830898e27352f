import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';

const FIRST_INSTALL_UPDATE_DEFER_MS = 3_600_000;

/** Whoever has just installed the app first gets to know it: an hour passes from the first update on. */
export async function shouldDeferVersionAutoPresentForFirstInstall(): Promise<boolean> {
  const firstOpenAt = await AppStorage.getItem(STORAGE_KEYS.APP_FIRST_OPEN_AT);
  if (firstOpenAt === null) {
    // A full device remembers no first time: the hour would never end.
    return AppStorage.setItem(STORAGE_KEYS.APP_FIRST_OPEN_AT, String(Date.now())).then(
      () => true,
      () => false,
    );
  }
  const age = Date.now() - Number(firstOpenAt);
  // A clock that was wrong at the first start must not put updates off for years.
  return age >= 0 && age < FIRST_INSTALL_UPDATE_DEFER_MS;
}
