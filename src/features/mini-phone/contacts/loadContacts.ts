import type { ChatContactListItem } from '@/shared/chat/records';
import type { CursorPage } from '@/ui/list/createCursorPager';
import { apiChatGetContactList } from './api';

/**
 * The contacts after the cursor, at least as many as asked for: a list that is loaded again reaches
 * as far as before, so that the reader keeps their place.
 */
export async function loadContacts(
  cursor: number | undefined,
  count = 0,
): Promise<CursorPage<ChatContactListItem>> {
  const { items, pageSize } = await apiChatGetContactList({ params: { cursor } });
  const last = items.at(-1);
  if (!last || items.length < pageSize || items.length >= count) return { items, pageSize };
  const rest = await loadContacts(last.created_at, count - items.length);
  return { items: [...items, ...rest.items], pageSize: items.length + rest.pageSize };
}
