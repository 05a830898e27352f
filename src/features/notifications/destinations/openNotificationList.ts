import { router } from 'expo-router';
import type { NotificationScene } from '@/shared/social/notifications';
import { ONE_PAGE_PER_TARGET } from '@/ui/navigation/onePagePerTarget';

export function openNotificationList(scene: NotificationScene): void {
  router.push({ pathname: '/notifications', params: { scene } }, ONE_PAGE_PER_TARGET);
}
