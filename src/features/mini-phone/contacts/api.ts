import { apiClient } from '@/platform/server/apiClient';
import type { ChatContactListItem } from '@/shared/chat/records';
import type { CursorPage } from '@/ui/list/createCursorPager';

/** Lists the user's contacts, newest first. */
export function apiChatGetContactList({ params }: { params: { cursor?: number } }) {
  return apiClient.get<CursorPage<ChatContactListItem>>('/chat/getContactList', { params });
}
