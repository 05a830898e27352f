import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';

const FIRST_INSTALL_UPDATE_DEFER_MS = 3_600_000;

/**
 * Whether to postpone update dialogs, so that new users can get to know the app first. The delay
 * begins when the first update is due on this device, and lasts an hour.
 */
export async function shouldDeferVersionAutoPresentForFirstInstall(): Promise<boolean> {
  const delayStartedAt = await AppStorage.getItem(STORAGE_KEYS.APP_FIRST_OPEN_AT);
  if (delayStartedAt === null) {
    // If the storage is full, the time can't be stored. Then nothing is postponed, because the
    // delay would never end.
    return AppStorage.setItem(STORAGE_KEYS.APP_FIRST_OPEN_AT, String(Date.now())).then(
      () => true,
      () => false,
    );
  }
  const elapsedMs = Date.now() - Number(delayStartedAt);
  // A clock that was wrong when the time was stored must not postpone updates for years.
  return elapsedMs >= 0 && elapsedMs < FIRST_INSTALL_UPDATE_DEFER_MS;
}
