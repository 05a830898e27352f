import { router } from 'expo-router';
import { NotificationScene } from '@/shared/social/notifications';
import { useNotificationUnreadCount } from './useNotificationUnreadCount';

const scene = NotificationScene.SystemMessage;

const openSystemMessages = () => router.navigate({ pathname: '/notifications', params: { scene } });

export function useSystemMessagesEntry() {
  const { unreadCount } = useNotificationUnreadCount({ scene });
  return { unreadCount, openSystemMessages };
}
