import { apiNotificationsGetList } from '@/features/sessions/unread/api';
import { isSignedOutError } from '@/platform/server/ApiClientError';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import { getStoredStringIds, markStoredStringIds } from '@/platform/storage/storedStringIds';
import { NotificationScene } from '@/shared/social/notifications';
import { trimText } from '@/shared/util/text';

const MIN_PAGE_SIZE = 10;
const MAX_STORED_IDS = 200;

export type SystemNotificationHintContent = {
  title: string;
  message: string;
  created_at?: number;
  /** The number of new notifications that the hint covers. */
  count: number;
};

export function getShownSystemNotificationIds(): Promise<Set<string>> {
  return getStoredStringIds(STORAGE_KEYS.SHOWN_SYSTEM_NOTIFICATION_IDS);
}

export function markSystemNotificationsAsShown(ids: readonly string[]): Promise<void> {
  return markStoredStringIds(STORAGE_KEYS.SHOWN_SYSTEM_NOTIFICATION_IDS, ids, MAX_STORED_IDS);
}

/** Returns undefined if there is nothing new to show. */
export async function resolveSystemNotificationHint(
  count: number,
): Promise<SystemNotificationHintContent | undefined> {
  try {
    const params = {
      scene: NotificationScene.SystemMessage,
      limit: Math.max(MIN_PAGE_SIZE, count),
      onlyUnread: 'true',
    } as const;
    const { items } = await apiNotificationsGetList({ params }, { silentError: true });
    const shownIds = await getShownSystemNotificationIds();
    const newItems = items
      .filter(({ notification_id }) => !shownIds.has(String(notification_id)))
      .slice(0, count);
    const [first] = newItems;
    if (!first) return;
    await markSystemNotificationsAsShown(newItems.map((item) => String(item.notification_id)));
    const title = first.title || SYSTEM_TITLE;
    const { content, created_at } = first;
    return { title, message: trimText(content) || title, created_at, count: newItems.length };
  } catch (error) {
    if (isSignedOutError(error)) return;
    return { title: SYSTEM_TITLE, message: '收到新的系统消息', count };
  }
}

const SYSTEM_TITLE = '系统消息';
