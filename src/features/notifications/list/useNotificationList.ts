import { useNavigation } from 'expo-router';
import { useCallback, useRef, useState } from 'react';
import { apiNotificationsGetList, invalidateUnreadRequests } from '@/features/sessions/unread/api';
import { isRefusedAsDeleted } from '@/platform/server/isRefusedAsDeleted';
import type { ReadOptions } from '@/platform/server/readOptions';
import { showFailure } from '@/platform/server/showFailure';
import type { NotificationRecord } from '@/shared/social/notification-record';
import type { NotificationScene } from '@/shared/social/notifications';
import { createInvalidator } from '@/shared/util/timing';
import { useReturn } from '@/ui/hooks/useReturn';
import { useCursorPagination } from '@/ui/list/useCursorPagination';
import { apiNotificationsMarkAsRead } from '../api';
import { navigateFromNotification } from '../destinations/navigateFromNotification';
import { NOTIFICATION_SCENE_UI } from './notificationSceneUi';

/** Loads the notifications of a scene. A tap marks a notification as read and opens its page. */
export function useNotificationList(scene: NotificationScene, onlyUnread: boolean) {
  const pagination = useCursorPagination({
    loadData: (cursor?: number) =>
      apiNotificationsGetList({
        params: { scene, cursor, onlyUnread: onlyUnread ? 'true' : undefined },
      }),
    keepsRows: true,
    errorMessagePrefix: `加载${NOTIFICATION_SCENE_UI[scene].title}失败`,
  });
  useReturn(pagination.renew);
  const navigation = useNavigation();
  const [invalidateEarlier] = useState(createInvalidator);
  const pressedId = useRef<string>(undefined);
  const [openingId, setOpeningId] = useState<string | null>(null);

  const showAsRead = (matches: (row: NotificationRecord) => boolean) => {
    if (onlyUnread) pagination.removeItem(matches);
    else {
      pagination.updateItem(
        (row) => !row.is_read && matches(row),
        (row) => ({ ...row, is_read: true }),
      );
    }
  };

  /** If the user taps several rows on a slow connection, only the last one opens its page. */
  const open = async (notification: NotificationRecord) => {
    const { notification_id } = notification;
    if (pressedId.current === notification_id) return;
    pressedId.current = notification_id;
    const isNewest = invalidateEarlier();
    setOpeningId(notification_id);
    try {
      if (!(await markAsRead(notification, scene))) return;
      showAsRead((row) => row.notification_id === notification_id);
      const isWanted = () => isNewest() && navigation.isFocused();
      if (isWanted()) await navigateFromNotification(notification, isWanted);
    } finally {
      if (isNewest()) {
        pressedId.current = undefined;
        setOpeningId(null);
      }
    }
  };

  return {
    pagination,
    openingId,
    // Memoized, because a new function would re-render all rows.
    open: useCallback(
      (notification: NotificationRecord) => void open(notification),
      [scene, onlyUnread],
    ),
    showAllAsRead: () => showAsRead(() => true),
  };
}

async function markAsRead(
  { notification_id, created_at }: NotificationRecord,
  scene: NotificationScene,
): Promise<boolean> {
  /**
   * Reloads the list from the notification's position, and returns whether the notification is
   * missing.
   */
  const isDeleted = async (options: ReadOptions) => {
    const params = { scene, cursor: created_at + 1 };
    const { items } = await apiNotificationsGetList({ params }, options);
    return !items.some((row) => row.notification_id === notification_id);
  };
  try {
    await apiNotificationsMarkAsRead({ bodyParams: { notification_id } }).catch(async (failure) => {
      // Treats a deleted notification as read, so that the tap still opens its page, which may
      // still exist.
      if (!(await isRefusedAsDeleted(failure, isDeleted))) throw failure;
    });
    invalidateUnreadRequests();
    return true;
  } catch (error) {
    showFailure(error, () => '标记已读失败，请稍后重试');
    return false;
  }
}
