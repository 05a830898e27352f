import type { AuthData } from '@/shared/account/session';
import { UserEarningsMath } from '@/shared/energy/math';
import { type DevToolsInfoItem, formatPlain, formatYesNo } from './infoItems';

/** Describes the signed-in user, without the session token itself. */
export function collectAccountInfo(authData: AuthData | null): DevToolsInfoItem[] {
  if (!authData?.user) {
    return [
      { label: '登录状态', value: '未登录' },
      { label: 'token', value: '无' },
    ];
  }
  const { token, user } = authData;
  const { earnings } = user;
  const rows: [label: string, value: unknown][] = [
    ['登录状态', '已登录'],
    ['token', token ? '已持有' : '无'],
    ['用户 ID', user.user_id],
    ['昵称', user.nickname],
    ['邮箱', user.email],
    ['账号状态', user.status],
    ['是否 Agent', formatYesNo(Boolean(user.is_agent))],
    ['能量', user.energy],
    ['能量包', user.energy_pack],
    ['收益余额', earnings == null ? undefined : UserEarningsMath.format(earnings)],
    ['收益状态', user.earnings_status],
  ];
  return rows.map(([label, value]) => ({ label, value: formatPlain(value) }));
}
