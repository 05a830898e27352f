import { useReturn } from '@/ui/hooks/useReturn';
import { useCursorPagination } from '@/ui/list/useCursorPagination';
import { apiChatGetContactList } from './api';

/** The user's contacts, read again whenever the user comes back to the page. */
export function useContacts() {
  const pagination = useCursorPagination({
    loadData: (cursor?: number) => apiChatGetContactList({ params: { cursor } }),
    errorMessagePrefix: '加载通讯录失败',
    keepsRows: true,
  });
  useReturn(pagination.renew);
  return pagination;
}
