import type { NotificationScene } from '@/shared/social/notifications';
import { apiNotificationsGetUnreadCount } from './api';
import { useNotificationUnreadStore } from './useNotificationUnreadStore';
import { type UnreadRequestOptions, useUnreadRequest } from './useUnreadRequest';

/** Keeps one scene's unread count fresh and gives the latest answer. */
export function useNotificationUnreadCount({
  scene,
  ...options
}: UnreadRequestOptions & { scene: NotificationScene }) {
  const request = useUnreadRequest(
    ['notifications-unread-count', scene],
    async () => {
      const answer = await apiNotificationsGetUnreadCount({ params: { scene } });
      const count = answer?.unread_count ?? 0;
      useNotificationUnreadStore.getState().setSceneUnreadCount(scene, count);
      return count;
    },
    options,
  );
  return { ...request, unreadCount: request.data ?? 0 };
}
