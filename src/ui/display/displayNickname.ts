import { USER_CONSTS } from '@/shared/account/profile';

/** Returns the nickname, or a placeholder for a user without one. */
export const displayNickname = (nickname: string | null | undefined): string =>
  nickname || USER_CONSTS.UNKNOWN_NICKNAME;
