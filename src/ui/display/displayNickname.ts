import { isDeletedFieldValue, USER_CONSTS } from '@/shared/account/profile';

export function displayNickname(nickname: string | null | undefined): string {
  // A single odd record would take down every page on which its owner has written something.
  if (typeof nickname !== 'string' || nickname === '') return USER_CONSTS.UNKNOWN_NICKNAME;
  return isDeletedFieldValue(nickname) ? USER_CONSTS.DELETED_NICKNAME : nickname;
}
