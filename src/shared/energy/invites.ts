import type { EnergyBalances } from './math';

export const DEFAULT_PROMOTION_INVITE_ENERGY_GRANT = 200;
export const MAX_PROMOTION_INVITE_ENERGY_GRANT = 99999999;
export const PROMOTION_INVITE_LANDING_PATH_PREFIX = '/i';

/** A friend who entered the user's code. */
export type InvitedFriend = {
  invitee_user_id: string;
  invitee_nickname: string | null;
  invitee_avatar_url: string | null;
  created_at: number;
  /** The energy that the user received for this friend. */
  energy_amount: number;
};

export type InviteProgress = {
  invite_code: string;
  /** The energy that the user and the friend each receive for an invitation. */
  energy_amount: number;
  items: InvitedFriend[];
};

/** The reward for entering a friend's code. */
export type InviteClaimResult = { balances: EnergyBalances; energy_amount: number };

export class PromotionInviteCode {
  /** Also removes invisible characters, which some apps add to copied texts. */
  static normalize(code: string): string {
    return code.replace(/[\s\p{Cf}]/gu, '');
  }
}

export function buildPromotionInviteUrl({
  invite_code,
  serverUrl,
}: {
  invite_code: string;
  serverUrl: string | null | undefined;
}): string {
  const code = PromotionInviteCode.normalize(invite_code);
  if (!code) throw new Error('邀请码不能为空');
  if (!serverUrl) throw new Error('站点根 URL 不能为空');
  return `${serverUrl}${PROMOTION_INVITE_LANDING_PATH_PREFIX}/${encodeURIComponent(code)}`;
}
