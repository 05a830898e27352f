import { showFailure } from '@/platform/server/showFailure';
import type { NotificationScene } from '@/shared/social/notifications';
import { message } from '@/ui/overlays/toast/message';
import { markNotificationSceneAllAsRead } from './markNotificationSceneAllAsRead';

/**
 * Marks scenes as read and shows the result in a toast. The caller updates its list in `onSuccess`.
 */
export async function markScenesReadWithToast(
  scenes: readonly NotificationScene[],
  onSuccess: () => void,
): Promise<void> {
  try {
    for (const scene of scenes) await markNotificationSceneAllAsRead(scene);
  } catch (error) {
    showFailure(error, () => '标记失败，请稍后重试');
    return;
  }
  onSuccess();
  message.success('已全部标记为已读');
}
