export const DEFAULT_PROMOTION_INVITE_ENERGY_GRANT = 200;
export const MAX_PROMOTION_INVITE_ENERGY_GRANT = 99999999;
export const PROMOTION_INVITE_LANDING_PATH_PREFIX = '/i';

export class PromotionInviteCode {
  static normalize(code: string): string {
    return code.replace(/\s/g, '');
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
