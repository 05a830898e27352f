import { UserHabitTypewriterSpeed } from '@/shared/generation/habit';

/** Time between two characters at the normal speed. */
export const TYPEWRITER_BASE_DELAY_MS = 72;
/** Longer texts are typed faster, so that none takes longer than this. */
export const TYPEWRITER_MAX_DURATION_MS = 12_000;

export const USER_HABIT_TYPEWRITER_SPEED_OPTIONS: readonly UserHabitTypewriterSpeed[] =
  Object.values(UserHabitTypewriterSpeed);

export const USER_HABIT_TYPEWRITER_SPEED_LABELS: Record<UserHabitTypewriterSpeed, string> = {
  normal: '正常',
  fast: '快速',
  instant: '秒出',
};

type TypewriterTiming = { baseDelayMs: number; maxDurationMs: number };

/** A speed without an entry shows the text at once. */
export const USER_HABIT_TYPEWRITER_TIMING: Partial<
  Record<UserHabitTypewriterSpeed, TypewriterTiming>
> = {
  normal: { baseDelayMs: TYPEWRITER_BASE_DELAY_MS, maxDurationMs: TYPEWRITER_MAX_DURATION_MS },
  fast: {
    baseDelayMs: TYPEWRITER_BASE_DELAY_MS / 3,
    maxDurationMs: TYPEWRITER_MAX_DURATION_MS / 3,
  },
};
