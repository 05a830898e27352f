import { apiClient } from '@/platform/server/apiClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import type { NotificationRecord } from '@/shared/social/notification-record';
import type { NotificationScene } from '@/shared/social/notifications';
import type { UnreadCountByScene } from './useNotificationUnreadStore';

type SceneParams = { params: { scene: NotificationScene } };

// Silent, because the counts are polled in the background.
export function apiNotificationsGetUnreadCount({ params }: SceneParams) {
  return apiClient.get<{ unread_count: number }>('/notifications/getUnreadCount', {
    params,
    silentError: true,
  });
}

export function apiNotificationsGetUnreadCountMap({
  bodyParams,
}: {
  bodyParams: { scenes: NotificationScene[] };
}) {
  return apiClient.post<{ unread_count_by_scene: UnreadCountByScene }>(
    '/notifications/getUnreadCountMap',
    bodyParams,
    { silentError: true },
  );
}

/** Newest first. */
export function apiNotificationsGetList(
  {
    params,
  }: {
    params: { scene: NotificationScene; cursor?: number; limit?: number; onlyUnread?: 'true' };
  },
  options?: ReadOptions,
) {
  return apiClient.get<{ items: NotificationRecord[]; pageSize: number }>(
    '/notifications/getList',
    { ...options, params },
  );
}

export async function apiNotificationsMarkAllAsRead({ params }: SceneParams): Promise<void> {
  await apiClient.post('/notifications/markAllAsRead', {}, { params, ifLost: 'sendAgain' });
}
