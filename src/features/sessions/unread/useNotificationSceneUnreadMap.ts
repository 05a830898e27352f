import type { NotificationScene } from '@/shared/social/notifications';
import { apiNotificationsGetUnreadCountMap } from './api';
import { useNotificationUnreadStore } from './useNotificationUnreadStore';
import { type UnreadRequestOptions, useUnreadRequest } from './useUnreadRequest';

/** Polls the unread counts of `scenes`. Returns the counts of all scenes in the store. */
export function useNotificationSceneUnreadMap(
  scenes: NotificationScene[],
  { enabled = true, ...polling }: UnreadRequestOptions = {},
) {
  const { unreadCountByScene, setUnreadCountByScene } = useNotificationUnreadStore();
  const request = useUnreadRequest(
    ['notifications-unread-map', scenes],
    async () => {
      const response = await apiNotificationsGetUnreadCountMap({ bodyParams: { scenes } });
      const counts = response.unread_count_by_scene ?? {};
      setUnreadCountByScene(counts);
      return counts;
    },
    { ...polling, enabled: enabled && scenes.length > 0 },
  );
  return { ...request, unreadCountByScene };
}
