import { useChatListStore } from '../stores/useChatListStore';
import { invalidateUnreadRequests } from '../unread/api';
import { apiChatMarkSessionRead } from './api';
import { setChatUnreadCounts } from './chatUnreadScenes';

/** Rejects if the request fails. The unread counts then stay unchanged. */
export async function markChatSessionRead(sessionId: string): Promise<void> {
  const response = await apiChatMarkSessionRead({ params: { sessionId } });
  invalidateUnreadRequests();
  useChatListStore.getState().clearSessionUnread(sessionId);
  setChatUnreadCounts(response.unread_count_by_scene);
}
