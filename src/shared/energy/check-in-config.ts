import { z } from 'zod';
import { CHECK_IN_CYCLE_LENGTH, type CheckInRewardConfig } from './check-in';

// Kept apart from check-in.ts, whose pages would otherwise load zod.

const positiveNumber = z.number().positive();

export const checkInRewardConfigSchema: z.ZodType<CheckInRewardConfig> = z.object({
  base_reward: positiveNumber,
  day_multipliers: z.array(positiveNumber).length(CHECK_IN_CYCLE_LENGTH),
});
