import { useReturn } from '@/ui/hooks/useReturn';
import { useCursorPagination } from '@/ui/list/useCursorPagination';
import { apiChatGetContactList } from './api';

/** Loads the user's contacts, and refreshes them whenever the user returns to the page. */
export function useContacts() {
  const pagination = useCursorPagination({
    loadData: (cursor?: number) => apiChatGetContactList({ params: { cursor } }),
    errorMessagePrefix: '加载通讯录失败',
    keepsRows: true,
  });
  useReturn(pagination.renew);
  return pagination;
}
