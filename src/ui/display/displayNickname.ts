import { isDeletedFieldValue, USER_CONSTS } from '@/shared/account/profile';

export function displayNickname(nickname: string | null | undefined): string {
  if (isDeletedFieldValue(nickname)) return USER_CONSTS.DELETED_NICKNAME;
  return nickname || USER_CONSTS.UNKNOWN_NICKNAME;
}
