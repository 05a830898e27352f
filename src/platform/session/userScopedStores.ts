import { AppStorage } from '@/platform/storage/AppStorage';
import type { UserId } from '@/shared/account/session';

type Reset = () => void;

const userScopedResets = new Set<Reset>();
const otherUserResets = new Set<Reset>();
let lastUserId: UserId | undefined;

/** Registers a function that clears data of one user. It runs at every sign-in and sign-out. */
export function registerUserScopedReset(reset: Reset): void {
  userScopedResets.add(reset);
}

/**
 * Registers a function that clears what a user has typed or made. It runs when another user signs
 * in or the account is deleted, but not at sign-out, so that the content survives an expired
 * session.
 */
export function registerOtherUserReset(reset: Reset): void {
  otherUserResets.add(reset);
}

export function runUserScopedResets(): void {
  runAll(userScopedResets);
}

/** If the last user was a different one, clears that user's content. Remembers the new user. */
export function handleSignedInUser(userId: UserId): void {
  const isAnotherUser = lastUserId !== undefined && String(lastUserId) !== String(userId);
  lastUserId = userId;
  if (isAnotherUser) runAll(otherUserResets);
}

/** Deletes the last user's texts and stored data. Call this after deleting the account. */
export function forgetUser(): void {
  runAll(otherUserResets);
  AppStorage.forgetUser(lastUserId).catch((error) =>
    console.error('[session] 设备上的用户数据未清除:', error),
  );
}

function runAll(resets: Set<Reset>): void {
  for (const reset of resets) {
    try {
      reset();
    } catch (error) {
      console.error('[session] 清空用户数据失败:', error); // the other stores must still be emptied
    }
  }
}
