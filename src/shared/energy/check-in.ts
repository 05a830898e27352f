import { dayjs } from '@/shared/dates';
import { toDecimal } from './decimal';
import { EnergyMath } from './math';

export const CHECK_IN_CYCLE_LENGTH = 7;

export type CheckInRewardConfig = { base_reward: number; day_multipliers: number[] };

export const DEFAULT_CHECK_IN_REWARD_CONFIG: CheckInRewardConfig = {
  base_reward: 30,
  day_multipliers: [1, 1, 1, 1, 2, 1, 3],
};

export type CheckInLadderStep = { day: number; reward: number; is_milestone: boolean };

export function buildCheckInRewardLadder({
  config,
}: {
  config: CheckInRewardConfig;
}): CheckInLadderStep[] {
  return config.day_multipliers.map((multiplier, index) => ({
    day: index + 1,
    reward: EnergyMath.round(toDecimal(config.base_reward).times(multiplier)),
    is_milestone: multiplier > 1,
  }));
}

export function resolveCheckInRewardsByCycleDay(config: CheckInRewardConfig): number[] {
  return buildCheckInRewardLadder({ config }).map((step) => step.reward);
}

export function getCheckInMilestoneDays(config: CheckInRewardConfig): number[] {
  return buildCheckInRewardLadder({ config })
    .filter((step) => step.is_milestone)
    .map((step) => step.day);
}

export function getCheckInCycleDay(consecutiveDays: number): number {
  return ((consecutiveDays - 1) % CHECK_IN_CYCLE_LENGTH) + 1;
}

export function getCheckInRewardForConsecutiveDays(
  consecutiveDays: number,
  { config }: { config: CheckInRewardConfig },
): number {
  const cycleDay = getCheckInCycleDay(consecutiveDays);
  return resolveCheckInRewardsByCycleDay(config)[cycleDay - 1] ?? 0;
}

export function computeNextCheckInConsecutiveDays({
  lastCheckInDate,
  currentConsecutiveDays,
  today,
  yesterday,
}: {
  lastCheckInDate: string | null | undefined;
  currentConsecutiveDays: number;
  today: string;
  yesterday: string;
}): number {
  if (lastCheckInDate === today) return currentConsecutiveDays;
  return lastCheckInDate === yesterday ? currentConsecutiveDays + 1 : 1;
}

/** Returns null if the cycle has no bonus day left. */
export function getDaysUntilNextMultiplier(
  cycleDay: number,
  config: CheckInRewardConfig,
): number | null {
  const next = getCheckInMilestoneDays(config).find((day) => day > cycleDay);
  return next === undefined ? null : next - cycleDay;
}

export function formatCheckInRewardMultiplierLabel(multiplier: number): string {
  return multiplier > 1 ? String(Math.round(multiplier * 10) / 10) : '';
}

function nextDate(date: string): string {
  return dayjs.utc(date).add(1, 'day').format('YYYY-MM-DD');
}

/**
 * Returns the days without a check-in between the earliest of `signedDates` and today. Today isn't
 * included, because the user can still check in.
 */
export function getMissedCheckInDates({
  signedDates,
  today,
}: {
  signedDates: readonly string[];
  today: string;
}): string[] {
  const checkedIn = new Set(signedDates);
  const [first] = [...checkedIn].sort();
  const missed: string[] = [];
  if (first === undefined) return missed;
  for (let date = nextDate(first); date < today; date = nextDate(date)) {
    if (!checkedIn.has(date)) missed.push(date);
  }
  return missed;
}
