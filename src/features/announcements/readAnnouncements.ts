import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import { getStoredStringIds, markStoredStringIds } from '@/platform/storage/storedStringIds';

// Which announcements have been read is stored per device, not per user.

export function getReadAnnouncementIds(): Promise<Set<string>> {
  return getStoredStringIds(STORAGE_KEYS.READ_ANNOUNCEMENT_IDS);
}

export function markAnnouncementsAsRead(ids: readonly string[]): Promise<void> {
  return markStoredStringIds(STORAGE_KEYS.READ_ANNOUNCEMENT_IDS, ids);
}
