import { apiClient } from '@/platform/server/apiClient';
import type { CreationStats } from '@/shared/account/creation-stats';

export function apiUsersGetCreationStats() {
  return apiClient.get<CreationStats>('/users/getCreationStats');
}
