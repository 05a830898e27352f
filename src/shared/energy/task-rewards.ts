import { UserTaskSubmissionStatus } from './tasks';

// These rules are separate from tasks.ts, because the app doesn't need them.

type RewardRange = { reward_energy_min: number; reward_energy_max: number };

/** Rejected submissions don't count, so that the user can submit again. */
export const USER_TASK_SUBMISSION_STATUSES_COUNTING_TOWARD_LIMIT = [
  UserTaskSubmissionStatus.Pending,
  UserTaskSubmissionStatus.Approved,
] as const;

export function doesUserTaskSubmissionCountTowardLimit(status: UserTaskSubmissionStatus): boolean {
  return status !== UserTaskSubmissionStatus.Rejected;
}

function isWholeAmount(value: number): boolean {
  return Number.isInteger(value) && value >= 0;
}

/** Throws an error with a displayable message if the range is invalid. */
export function normalizeUserTaskRewardRange({
  reward_energy_min,
  reward_energy_max,
}: RewardRange): RewardRange {
  if (!isWholeAmount(reward_energy_min) || !isWholeAmount(reward_energy_max)) {
    throw new Error('赠送能量须为非负整数');
  }
  if (reward_energy_min > reward_energy_max) throw new Error('赠送能量下限不能大于上限');
  return { reward_energy_min, reward_energy_max };
}

/** Returns null for no limit. `label` is the field's name in the error message. */
export function normalizeOptionalPositiveLimit(
  value: number | null | undefined,
  label: string,
): number | null {
  if (value === null || value === undefined) return null;
  if (!Number.isInteger(value) || value < 1) throw new Error(`${label}须为正整数或空`);
  return value;
}

export function assertGrantedEnergyInRange({
  min,
  max,
  granted_energy,
}: {
  min: number;
  max: number;
  granted_energy: number;
}): number {
  if (!isWholeAmount(granted_energy)) throw new Error('发放能量须为非负整数');
  if (granted_energy < min || granted_energy > max) {
    throw new Error(`发放能量须在 ${min}~${max} 之间`);
  }
  return granted_energy;
}
