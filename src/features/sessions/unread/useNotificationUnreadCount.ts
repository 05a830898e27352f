import type { NotificationScene } from '@/shared/social/notifications';
import { apiNotificationsGetUnreadCount } from './api';
import { useNotificationUnreadStore } from './useNotificationUnreadStore';
import { type UnreadRequestOptions, useUnreadRequest } from './useUnreadRequest';

/** Polls the unread count of one scene. Also writes it to the shared store. */
export function useNotificationUnreadCount({
  scene,
  ...options
}: UnreadRequestOptions & { scene: NotificationScene }) {
  const request = useUnreadRequest(
    ['notifications-unread-count', scene],
    async () => {
      const { unread_count } = await apiNotificationsGetUnreadCount({ params: { scene } });
      useNotificationUnreadStore.getState().setSceneUnreadCount(scene, unread_count);
      return unread_count;
    },
    options,
  );
  return { ...request, unreadCount: request.data ?? 0 };
}
