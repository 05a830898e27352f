import { apiClient } from '@/platform/server/apiClient';
import type { NotificationRecord } from '@/shared/social/notification-record';
import type { NotificationScene } from '@/shared/social/notifications';
import type { UnreadCountByScene } from './useNotificationUnreadStore';

type SceneParams = { params: { scene: NotificationScene } };

// The counts are read again and again in the background, which never reports a failure.
export async function apiNotificationsGetUnreadCount({
  params,
}: SceneParams): Promise<{ unread_count?: number } | undefined> {
  const { data } = await apiClient.get('/notifications/getUnreadCount', {
    params,
    silentError: true,
  });
  return data.data;
}

export async function apiNotificationsGetUnreadCountMap({
  bodyParams,
}: {
  bodyParams: { scenes: NotificationScene[] };
}): Promise<{ unread_count_by_scene?: UnreadCountByScene } | undefined> {
  const { data } = await apiClient.post('/notifications/getUnreadCountMap', bodyParams, {
    silentError: true,
  });
  return data.data;
}

/** The newest first. */
export async function apiNotificationsGetList({
  params,
  silentError,
}: {
  params: { scene: NotificationScene; cursor?: number; limit?: number; onlyUnread?: 'true' };
  silentError?: boolean;
}): Promise<{ items: NotificationRecord[]; pageSize: number }> {
  const { data } = await apiClient.get('/notifications/getList', { params, silentError });
  return data.data;
}

export async function apiNotificationsMarkAllAsRead({ params }: SceneParams): Promise<void> {
  await apiClient.post('/notifications/markAllAsRead', {}, { params });
}
