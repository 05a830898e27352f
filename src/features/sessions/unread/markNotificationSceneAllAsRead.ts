import type { NotificationScene } from '@/shared/social/notifications';
import { apiNotificationsMarkAllAsRead, invalidateUnreadRequests } from './api';
import { useNotificationUnreadStore } from './useNotificationUnreadStore';

export async function markNotificationSceneAllAsRead(scene: NotificationScene): Promise<void> {
  await apiNotificationsMarkAllAsRead({ params: { scene } });
  invalidateUnreadRequests();
  useNotificationUnreadStore.getState().setSceneUnreadCount(scene, 0);
}
