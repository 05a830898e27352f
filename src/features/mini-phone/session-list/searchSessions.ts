import type { ChatSessionListItem } from '@/shared/chat/records';
import { displayNickname } from '@/ui/display/displayNickname';

export function searchSessions(
  rows: ChatSessionListItem[],
  searchKeyword: string,
): ChatSessionListItem[] {
  const keyword = searchKeyword.trim().toLowerCase();
  if (!keyword) return rows;
  return rows.filter(({ nickname, lastMessage }) =>
    [displayNickname(nickname), lastMessage].some((text) => text?.toLowerCase().includes(keyword)),
  );
}
