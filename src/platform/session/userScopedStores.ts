import { AppStorage } from '@/platform/storage/AppStorage';
import type { UserId } from '@/shared/account/session';

type Reset = () => void;

const signOutResets = new Set<Reset>();
const otherUserResets = new Set<Reset>();
let lastUserId: UserId | undefined;

/** Registers a store with one user's data, which is emptied at every sign-out. */
export function registerUserScopedReset(reset: Reset): void {
  signOutResets.add(reset);
}

/**
 * Registers content that a user has typed or made. It outlives an expired session, and is emptied
 * only when another user signs in.
 */
export function registerOtherUserReset(reset: Reset): void {
  otherUserResets.add(reset);
}

export function runUserScopedResets(): void {
  runAll(signOutResets);
}

/** Records who is signed in, and empties the content of a different previous user. */
export function handleSignedInUser(userId: UserId): void {
  const isAnother = lastUserId !== undefined && String(lastUserId) !== String(userId);
  lastUserId = userId;
  if (isAnother) runAll(otherUserResets);
}

/** Deletes everything typed by or stored for the user, after their account has ended. */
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
