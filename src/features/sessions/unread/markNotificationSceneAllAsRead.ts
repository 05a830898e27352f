import type { NotificationScene } from '@/shared/social/notifications';
import { apiNotificationsMarkAllAsRead } from './api';
import { useNotificationUnreadStore } from './useNotificationUnreadStore';

export async function markNotificationSceneAllAsRead(scene: NotificationScene): Promise<void> {
  await apiNotificationsMarkAllAsRead({ params: { scene } });
  useNotificationUnreadStore.getState().setSceneUnreadCount(scene, 0);
}
