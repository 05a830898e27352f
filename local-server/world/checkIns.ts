import { DEFAULT_TIMEZONE_NAME, dayjs } from '@/shared/dates';
import {
  buildCheckInRewardLadder,
  computeNextCheckInConsecutiveDays,
  DEFAULT_CHECK_IN_REWARD_CONFIG,
  getCheckInCycleDay,
  getCheckInRewardForConsecutiveDays,
} from '@/shared/energy/check-in';
import type { CheckInStatus } from '@/shared/energy/check-in-records';
import { EnergyLogType } from '@/shared/energy/log-types';
import { EnergyMath } from '@/shared/energy/math';
import type { Energy } from './energy';
import type { ServerUser } from './users';

const config = DEFAULT_CHECK_IN_REWARD_CONFIG;

/** All days with a check-in as "YYYY-MM-DD", oldest first, and the length of the latest streak. */
type CheckInHistory = { dates: string[]; streak: number };

export class CheckIns {
  private readonly records = new Map<string, CheckInHistory>();

  constructor(private readonly energy: Energy) {}

  describe(user: ServerUser, month: string): CheckInStatus {
    const { dates } = this.recordOf(user);
    const { hasCheckedIn, isStreakAlive, streakWithToday } = this.todayOf(user);
    return {
      checked_in_today: hasCheckedIn,
      can_check_in_today: !hasCheckedIn,
      consecutive_days: isStreakAlive ? this.recordOf(user).streak : 0,
      total_energy_gained: EnergyMath.add(
        ...this.energy
          .linesOf(user)
          .filter(({ type }) => type === EnergyLogType.DailyCheckIn)
          .map(({ amount }) => amount),
      ),
      today_reward: getCheckInRewardForConsecutiveDays(streakWithToday, { config }),
      today_day_multiplier: config.day_multipliers[getCheckInCycleDay(streakWithToday) - 1] ?? 1,
      check_in_dates: dates.filter((date) => date.startsWith(month)),
      reward_ladder: buildCheckInRewardLadder({ config }),
    };
  }

  /** Does nothing if the user has already checked in today, so a repeated request is harmless. */
  checkIn(user: ServerUser): void {
    const { hasCheckedIn, streakWithToday, today } = this.todayOf(user);
    if (hasCheckedIn) return;
    const { dates } = this.recordOf(user);
    this.records.set(user.user_id, { dates: [...dates, today], streak: streakWithToday });
    const energy_pack = getCheckInRewardForConsecutiveDays(streakWithToday, { config });
    this.energy.change(user, { energy_pack }, { type: EnergyLogType.DailyCheckIn });
  }

  /** Moves all check-ins back by one day, as if a day had passed. */
  moveBackOneDay(user: ServerUser): void {
    const { dates, streak } = this.recordOf(user);
    this.records.set(user.user_id, { dates: dates.map((date) => dayBefore(date)), streak });
  }

  private recordOf({ user_id }: ServerUser): CheckInHistory {
    return this.records.get(user_id) ?? { dates: [], streak: 0 };
  }

  /** `streakWithToday` counts today even before today's check-in. */
  private todayOf(user: ServerUser) {
    const { dates, streak } = this.recordOf(user);
    const lastCheckInDate = dates.at(-1);
    const today = dayjs().tz(DEFAULT_TIMEZONE_NAME).format('YYYY-MM-DD');
    const yesterday = dayBefore(today);
    const hasCheckedIn = lastCheckInDate === today;
    return {
      today,
      hasCheckedIn,
      isStreakAlive: hasCheckedIn || lastCheckInDate === yesterday,
      streakWithToday: computeNextCheckInConsecutiveDays({
        lastCheckInDate,
        currentConsecutiveDays: streak,
        today,
        yesterday,
      }),
    };
  }
}

function dayBefore(date: string): string {
  return dayjs.utc(date).subtract(1, 'day').format('YYYY-MM-DD');
}
