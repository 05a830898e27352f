import { USER_CONSTS } from '@/shared/account/profile';

/** For somebody who may have no name. */
export function displayNickname(nickname: string | null | undefined): string {
  // A single odd record would take down every page on which its owner has written something.
  return typeof nickname === 'string' && nickname ? nickname : USER_CONSTS.UNKNOWN_NICKNAME;
}
