import { apiClient } from '@/platform/server/apiClient';
import type { AgentFeatureSaveRequest, AgentFeatureSettings } from '@/shared/social/settings';

type SaveArguments = { bodyParams: AgentFeatureSaveRequest };

export function apiAgentFeaturesGetSettings() {
  return apiClient.get<AgentFeatureSettings>('/agent-features/getSettings');
}

/** Saves a user's settings for the first time. */
export function apiAgentFeaturesCompleteSetup({ bodyParams }: SaveArguments) {
  return apiClient.post<AgentFeatureSettings>('/agent-features/completeSetup', bodyParams, {
    ifLost: 'sendAgain',
  });
}

export function apiAgentFeaturesSaveSettings({ bodyParams }: SaveArguments) {
  return apiClient.post<AgentFeatureSettings>('/agent-features/saveSettings', bodyParams, {
    ifLost: 'sendAgain',
  });
}
