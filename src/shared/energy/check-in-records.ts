import type { CheckInLadderStep } from './check-in';
import type { EnergyBalances } from './math';

export type CheckInStatus = {
  checked_in_today: boolean;
  can_check_in_today: boolean;
  consecutive_days: number;
  total_energy_gained: number;
  /** Today's reward, whether the user has already received it or not. */
  today_reward: number;
  today_day_multiplier: number;
  /** The check-ins of the requested month, as "YYYY-MM-DD" in UTC+8. */
  check_in_dates: string[];
  reward_ladder: CheckInLadderStep[];
};

export type CheckInResult = { balances: EnergyBalances };
