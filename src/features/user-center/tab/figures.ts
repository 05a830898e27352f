import type { CreationStats } from '@/shared/account/creation-stats';
import type { CurrentUser } from '@/shared/account/session';
import type { UserEarningsStatus } from '@/shared/energy/earnings';
import { readEnergyBalances, UserEarningsMath } from '@/shared/energy/math';
import type { UserCenterStatKey } from './userCenterItems';

export const UNKNOWN_FIGURE = '—';

/** `energyTotal` comes from `useEnergyStore`, where -1 means that the balance hasn't loaded. */
export function formatEnergyFigure(energyTotal: number, user: CurrentUser | undefined): string {
  if (energyTotal > -1) return String(energyTotal);
  return user ? String(readEnergyBalances(user).energy_total) : UNKNOWN_FIGURE;
}

export function formatEarningsFigure(
  balances: { earnings: number; earnings_status: UserEarningsStatus | null },
  user: CurrentUser | undefined,
): string {
  if (balances.earnings > -1 && balances.earnings_status) {
    return UserEarningsMath.format(balances.earnings);
  }
  return user ? UserEarningsMath.format(readEnergyBalances(user).earnings) : UNKNOWN_FIGURE;
}

export function readStatValues(stats: Partial<CreationStats>): Record<UserCenterStatKey, number> {
  return {
    popularity: stats.popularity ?? 0,
    likes: stats.likes ?? 0,
    publicWorks: stats.public_work_count ?? 0,
    following: 0,
    followers: 0,
  };
}
