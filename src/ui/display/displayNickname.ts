import { USER_CONSTS } from '@/shared/account/profile';

/** For somebody who may have no name. */
export const displayNickname = (nickname: string | null | undefined): string =>
  nickname || USER_CONSTS.UNKNOWN_NICKNAME;
