import { apiClient } from '@/platform/server/apiClient';
import { fillEmpty } from '@/shared/creation/fill-empty';
import type { AgentFeatureSaveRequest, AgentFeatureSettings } from '@/shared/social/settings';

type SaveArguments = { bodyParams: AgentFeatureSaveRequest };

/** Servers may omit fields that are empty, zero or false. */
const EMPTY_SETTINGS = {
  setup_completed: false,
  energy_estimate: { friend_count: 0 },
  features: {
    ai_activity: { enabled: false, post_interval_days: null },
    ai_life_refresh: { enabled: false },
  },
};
const fillSettings = (settings: AgentFeatureSettings) =>
  settings && fillEmpty(settings, EMPTY_SETTINGS);

export function apiAgentFeaturesGetSettings() {
  return apiClient.get<AgentFeatureSettings>('/agent-features/getSettings').then(fillSettings);
}

/** Saves a user's settings for the first time. */
export function apiAgentFeaturesCompleteSetup({ bodyParams }: SaveArguments) {
  return apiClient
    .post<AgentFeatureSettings>('/agent-features/completeSetup', bodyParams, {
      ifLost: 'sendAgain',
    })
    .then(fillSettings);
}

export function apiAgentFeaturesSaveSettings({ bodyParams }: SaveArguments) {
  return apiClient
    .post<AgentFeatureSettings>('/agent-features/saveSettings', bodyParams, { ifLost: 'sendAgain' })
    .then(fillSettings);
}
