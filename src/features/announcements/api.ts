import { apiClient } from '@/platform/server/apiClient';
import type { AnnouncementRecord } from '@/shared/social/announcement-record';

export function apiAnnouncementsGetActiveList() {
  return apiClient.get<{ items: AnnouncementRecord[] }>('/announcements/getActiveList');
}
