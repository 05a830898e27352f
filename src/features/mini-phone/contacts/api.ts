import { apiClient } from '@/platform/server/apiClient';
import type { ChatContactListItem } from '@/shared/chat/records';
import type { CursorPage } from '@/ui/list/createCursorPager';

/** The newest first. */
export function apiChatGetContactList({ params }: { params: { cursor?: number } }) {
  return apiClient.get<CursorPage<ChatContactListItem>>('/chat/getContactList', { params });
}
