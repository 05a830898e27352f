import { apiClient } from '@/platform/server/apiClient';
import type { CreationVersionItem } from '@/shared/creation/blueprint';

/**
 * Lists a work's published versions and the one in review, in the order in which they are shown.
 */
export function apiCreationListVersions({ params }: { params: { targetUserId: string } }) {
  return apiClient.get<{ items: CreationVersionItem[] }>('/creation/listVersions', { params });
}
