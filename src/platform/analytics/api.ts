import { apiClient } from '@/platform/server/apiClient';
import type { AnalyticsTrackRequest } from './types';

export async function apiAnalyticsTrack({
  bodyParams,
}: {
  bodyParams: AnalyticsTrackRequest;
}): Promise<void> {
  await apiClient.post('/analytics/track', bodyParams, { silentError: true });
}
