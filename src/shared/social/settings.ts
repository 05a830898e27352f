import type { AiActivityHabit, AiToggleHabit } from '@/shared/generation/habit';

/** What a user lets their AI friends do on their own, and what keeps them from doing it. */
export type AgentFeatureSettings = {
  /** The user has saved the settings before. */
  setup_completed: boolean;
  /** Both features pause while the user stays away. */
  is_user_inactive: boolean;
  /** After so many days without the app they pause. */
  inactive_days: number;
  energy_estimate: { friend_count: number };
  features: {
    ai_activity: AiActivityHabit & {
      /** It is running, not just switched on. */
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
