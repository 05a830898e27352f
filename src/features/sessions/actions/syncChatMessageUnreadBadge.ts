import { apiNotificationsGetUnreadCountMap } from '../unread/api';
import { CHAT_UNREAD_SCENES, setChatUnreadCounts } from './chatUnreadScenes';

/** Reloads the unread counts of both session lists. Never rejects, as no caller waits for it. */
export async function syncChatMessageUnreadBadge(): Promise<void> {
  try {
    const response = await apiNotificationsGetUnreadCountMap({
      bodyParams: { scenes: CHAT_UNREAD_SCENES },
    });
    setChatUnreadCounts(response.unread_count_by_scene);
  } catch (error) {
    console.debug('[chat] 同步未读数失败:', error);
  }
}
