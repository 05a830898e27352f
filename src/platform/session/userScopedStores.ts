import { AppStorage } from '@/platform/storage/AppStorage';
import type { UserId } from '@/shared/account/session';

type Reset = () => void;

const atSignOut = new Set<Reset>();
const forAnotherUser = new Set<Reset>();
let lastUserId: UserId | undefined;

/** A store with one user's data signs up here when it loads, and is emptied at every sign-out. */
export function registerUserScopedReset(reset: Reset): void {
  atSignOut.add(reset);
}

/**
 * For what somebody has typed or made: it outlives a session that ran out and waits for the same
 * person's return. It is emptied when another person signs in.
 */
export function registerOtherUserReset(reset: Reset): void {
  forAnotherUser.add(reset);
}

export function runUserScopedResets(): void {
  runAll(atSignOut);
}

/** Tells who is signed in now. What a guest made stays with the first one who signs in. */
export function noteSignedInUser(userId: UserId): void {
  const isAnother = lastUserId !== undefined && String(lastUserId) !== String(userId);
  lastUserId = userId;
  if (isAnother) runAll(forAnotherUser);
}

/** The account has ended, and with it what its user has typed and what the device keeps for them. */
export function forgetUser(): void {
  runAll(forAnotherUser);
  AppStorage.forgetUser(lastUserId).catch((error) =>
    console.error('[session] 设备上的用户数据未清除:', error),
  );
}

function runAll(resets: Set<Reset>): void {
  for (const reset of resets) {
    try {
      reset();
    } catch (error) {
      console.error('[session] 清空用户数据失败:', error); // the other stores are emptied all the same
    }
  }
}
