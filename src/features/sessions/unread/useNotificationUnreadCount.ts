import type { NotificationScene } from '@/shared/social/notifications';
import { apiNotificationsGetUnreadCount } from './api';
import { useNotificationUnreadStore } from './useNotificationUnreadStore';
import { type UnreadRequestOptions, useUnreadRequest } from './useUnreadRequest';

/**
 * Polls the unread count of one scene. Returns the store's count, which also changes as soon as
 * messages are read.
 */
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
  const unreadCount = useNotificationUnreadStore((state) => state.unreadCountByScene[scene] ?? 0);
  return { ...request, unreadCount };
}
