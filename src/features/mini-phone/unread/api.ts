import { apiClient } from '@/platform/server/apiClient';
import type { NotificationScene } from '@/shared/social/notifications';
import type { UnreadCountByScene } from './useNotificationUnreadStore';

type ScenesParams = { bodyParams: { scenes: NotificationScene[] } };

export async function apiNotificationsGetUnreadCountMap({
  bodyParams,
}: ScenesParams): Promise<{ unread_count_by_scene?: UnreadCountByScene } | undefined> {
  const { data } = await apiClient.post('/notifications/getUnreadCountMap', bodyParams, {
    silentError: true,
  });
  return data.data;
}
