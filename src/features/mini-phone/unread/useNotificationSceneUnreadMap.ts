import { useQuery } from '@tanstack/react-query';
import { env } from '@/platform/env/env';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { NotificationScene } from '@/shared/social/notifications';
import { useFocusedForeground } from '@/ui/time/useFocusedForeground';
import { apiNotificationsGetUnreadCountMap } from './api';
import { useNotificationUnreadStore } from './useNotificationUnreadStore';

export const notifyConfig = { unreadCountPollingInterval: env.IS_DEBUG ? 30_000 : 600_000 };

type PollingOptions = {
  enabled?: boolean;
  pollingInterval?: number;
  pollingWhenHidden?: boolean;
};

/** Keeps the scenes' unread counts fresh and gives the counts of all scenes, whoever wrote them. */
export function useNotificationSceneUnreadMap(
  scenes: NotificationScene[],
  {
    enabled = true,
    pollingInterval = notifyConfig.unreadCountPollingInterval,
    pollingWhenHidden = false,
  }: PollingOptions = {},
) {
  const isAuthenticated = useGlobalAuthStore((state) => state.isAuthenticated);
  const isShown = useFocusedForeground();
  const { setUnreadCountByScene, unreadCountByScene } = useNotificationUnreadStore();

  const request = useQuery({
    queryKey: ['notifications-unread-map', scenes],
    queryFn: async () => {
      const answer = await apiNotificationsGetUnreadCountMap({ bodyParams: { scenes } });
      setUnreadCountByScene(answer?.unread_count_by_scene ?? {});
      return answer ?? null;
    },
    enabled: enabled && isAuthenticated && scenes.length > 0 && (isShown || pollingWhenHidden),
    retry: false,
    refetchInterval: pollingInterval,
    refetchIntervalInBackground: pollingWhenHidden,
  });
  return { ...request, unreadCountByScene };
}
