import { useNavigation } from 'expo-router';
import { useCallback, useState } from 'react';
import { apiNotificationsGetList } from '@/features/sessions/unread/api';
import { isRefusedAsGone } from '@/platform/server/ensureDone';
import type { LookOptions } from '@/platform/server/lookForOutcome';
import { showFailureText } from '@/platform/server/showFailure';
import type { NotificationRecord } from '@/shared/social/notification-record';
import type { NotificationScene } from '@/shared/social/notifications';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { useCursorPagination } from '@/ui/list/useCursorPagination';
import { apiNotificationsMarkAsRead } from '../api';
import { navigateFromNotification } from '../destinations/navigateFromNotification';
import { NOTIFICATION_SCENE_UI } from './notificationSceneUi';

/** The rows of one scene, and what happens to them as they are read. */
export function useNotificationList(scene: NotificationScene, onlyUnread: boolean) {
  const pagination = useCursorPagination({
    loadData: (cursor?: number) =>
      apiNotificationsGetList({
        params: { scene, cursor, onlyUnread: onlyUnread ? 'true' : undefined },
      }),
    keepsRows: true,
    errorMessagePrefix: `加载${NOTIFICATION_SCENE_UI[scene].title}失败`,
  });
  const navigation = useNavigation();
  const guard = usePressGuard();
  const [openingId, setOpeningId] = useState<string | null>(null);

  const showAsRead = (isMeant: (row: NotificationRecord) => boolean) => {
    if (onlyUnread) pagination.removeItem(isMeant);
    else {
      pagination.updateItem(
        (row) => !row.is_read && isMeant(row),
        (row) => ({ ...row, is_read: true }),
      );
    }
  };

  const open = async (notification: NotificationRecord) => {
    const { notification_id } = notification;
    setOpeningId(notification_id);
    try {
      if (!(await markAsRead(notification, scene))) return;
      showAsRead((row) => row.notification_id === notification_id);
      const isHere = () => navigation.isFocused();
      if (isHere()) await navigateFromNotification(notification, isHere);
    } finally {
      setOpeningId(null);
    }
  };

  return {
    pagination,
    openingId,
    // The rows are drawn again only when this changes.
    open: useCallback(
      (notification: NotificationRecord) => void guard(() => open(notification)),
      [scene, onlyUnread],
    ),
    showAllAsRead: () => showAsRead(() => true),
  };
}

async function markAsRead(
  { notification_id, created_at }: NotificationRecord,
  scene: NotificationScene,
): Promise<boolean> {
  /** Reads the list from this notification on. */
  const isGone = async (options: LookOptions) => {
    const params = { scene, cursor: created_at + 1 };
    const { items } = await apiNotificationsGetList({ params }, options);
    return !items.some((row) => row.notification_id === notification_id);
  };
  try {
    await apiNotificationsMarkAsRead({ bodyParams: { notification_id } }).catch(async (failure) => {
      // What is gone has nothing left to read, and what it tells of may still be there.
      if (!(await isRefusedAsGone(failure, isGone))) throw failure;
    });
    return true;
  } catch (error) {
    showFailureText(error, '标记已读失败，请稍后重试');
    return false;
  }
}
