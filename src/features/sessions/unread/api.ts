import { apiClient } from '@/platform/server/apiClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import type { NotificationRecord } from '@/shared/social/notification-record';
import type { NotificationScene } from '@/shared/social/notifications';
import type { UnreadCountByScene } from './useNotificationUnreadStore';

type SceneParams = { params: { scene: NotificationScene } };

let invalidationCount = 0;

/**
 * Call this after chats or notifications have been read, cleared or deleted. Pending requests may
 * still return their earlier state.
 */
export function invalidateUnreadRequests(): void {
  invalidationCount += 1;
}

/** Runs a request, and repeats it if it was invalidated in the meantime. */
export async function readUnread<Result>(read: () => Promise<Result>): Promise<Result> {
  const countBefore = invalidationCount;
  const result = await read();
  return countBefore === invalidationCount ? result : readUnread(read);
}

// Silent, because the counts are polled in the background.
export function apiNotificationsGetUnreadCount({ params }: SceneParams) {
  return readUnread(() =>
    apiClient.get<{ unread_count: number }>('/notifications/getUnreadCount', {
      params,
      silentError: true,
    }),
  );
}

export function apiNotificationsGetUnreadCountMap({
  bodyParams,
}: {
  bodyParams: { scenes: NotificationScene[] };
}) {
  return readUnread(() =>
    apiClient.post<{ unread_count_by_scene?: UnreadCountByScene | null }>(
      '/notifications/getUnreadCountMap',
      bodyParams,
      { silentError: true },
    ),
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
  return readUnread(() =>
    apiClient.get<{ items: NotificationRecord[]; pageSize: number }>('/notifications/getList', {
      ...options,
      params,
    }),
  );
}

export async function apiNotificationsMarkAllAsRead({ params }: SceneParams): Promise<void> {
  await apiClient.post('/notifications/markAllAsRead', {}, { params, ifLost: 'sendAgain' });
}
