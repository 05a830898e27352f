import type { AiActivityHabit, AiToggleHabit } from '@/shared/generation/habit';

/**
 * The user's settings for AI friends that act on their own, and the reasons why a feature is
 * paused.
 */
export type AgentFeatureSettings = {
  /** True if the user has saved the settings before. */
  setup_completed: boolean;
  /** True if the user hasn't opened the app for `inactive_days`. Both features are then paused. */
  is_user_inactive: boolean;
  inactive_days: number;
  energy_estimate: { friend_count: number };
  features: {
    ai_activity: AiActivityHabit & {
      /** True if the feature is running, not just switched on. */
      effective: boolean;
      block_reason: string | null;
    };
    ai_life_refresh: AiToggleHabit & { block_reason: string | null };
  };
};

export type AgentFeatureSaveRequest = {
  ai_activity: AiActivityHabit;
  ai_life_refresh: AiToggleHabit;
};
