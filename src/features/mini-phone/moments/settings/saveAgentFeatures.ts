import { showTapFailure } from '@/platform/server/showFailure';
import { UserHabit } from '@/platform/user/habit/UserHabit';
import type { AgentActivityIntervalDays } from '@/shared/generation/habit';
import type { AgentFeatureSettings } from '@/shared/social/settings';
import { message } from '@/ui/overlays/toast/message';
import { apiAgentFeaturesCompleteSetup, apiAgentFeaturesSaveSettings } from './api';

export type AgentFeatureFormState = {
  aiEnabled: boolean;
  lifeEnabled: boolean;
  /** Kept while the activity is off, in case the user switches it on again before saving. */
  intervalDays: AgentActivityIntervalDays | null;
};

export function buildInitialFormState({ features }: AgentFeatureSettings): AgentFeatureFormState {
  return {
    aiEnabled: features.ai_activity.enabled,
    lifeEnabled: features.ai_life_refresh.enabled,
    intervalDays: features.ai_activity.post_interval_days,
  };
}

/** Returns the saved settings, or null if the server hasn't confirmed them. */
export async function saveAgentFeatures(
  { aiEnabled, lifeEnabled, intervalDays }: AgentFeatureFormState,
  { setup_completed }: AgentFeatureSettings,
): Promise<AgentFeatureSettings | null> {
  if (aiEnabled && intervalDays === null) {
    message.error('请选择 AI 活动频率');
    return null;
  }
  const save = setup_completed ? apiAgentFeaturesSaveSettings : apiAgentFeaturesCompleteSetup;
  const bodyParams = {
    ai_activity: { enabled: aiEnabled, post_interval_days: aiEnabled ? intervalDays : null },
    ai_life_refresh: { enabled: lifeEnabled },
  };
  let saved: AgentFeatureSettings | null;
  try {
    saved = await save({ bodyParams });
  } catch (error) {
    showTapFailure(error, '保存失败');
    return null;
  }
  if (!saved?.setup_completed) return null;
  updateLocalHabit(saved);
  message.success('配置已保存');
  return saved;
}

function updateLocalHabit({
  features: { ai_activity, ai_life_refresh },
}: AgentFeatureSettings): void {
  const { enabled, post_interval_days } = ai_activity;
  try {
    UserHabit.applyConfirmedPartial({
      ai_activity: { enabled, post_interval_days },
      ai_life_refresh: { enabled: ai_life_refresh.enabled },
    });
  } catch (error) {
    console.warn('[AgentFeatures] the saved settings did not reach the local habit', error);
  }
}
