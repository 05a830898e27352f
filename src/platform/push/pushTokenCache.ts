import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEY_PREFIXES } from '@/platform/storage/storageKeys';
import type { UserId } from '@/shared/account/session';

const keyOf = (userId: UserId) => `${STORAGE_KEY_PREFIXES.PUSH_TOKEN_LAST_UPLOADED}${userId}`;

/** Returns the token that was last uploaded for the user, if the server should still have it. */
export function readPushTokenUploadCache(userId: UserId): Promise<string | null> {
  return AppStorage.getItem(keyOf(userId));
}

export function writePushTokenUploadCache(userId: UserId, token: string): Promise<void> {
  return AppStorage.setItem(keyOf(userId), token);
}

export function clearPushTokenUploadCache(userId: UserId): Promise<void> {
  return AppStorage.removeItem(keyOf(userId));
}
