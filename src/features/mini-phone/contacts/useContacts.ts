import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';
import { loadRows } from '@/ui/list/loadRows';
import { useCursorPagination } from '@/ui/list/useCursorPagination';
import { apiChatGetContactList } from './api';

/** The user's contacts, loaded again whenever their page comes to the front. */
export function useContacts() {
  const shownCount = useRef(0);
  const pagination = useCursorPagination({
    loadData: (cursor?: number) =>
      loadRows({
        loadData: (next) => apiChatGetContactList({ params: { cursor: next } }),
        getCursor: ({ created_at }) => created_at,
        cursor,
        count: cursor === undefined ? shownCount.current : 0,
      }),
    errorMessagePrefix: '加载通讯录失败',
    keepsRows: true,
  });
  const { data, loading, hasMore, refresh } = pagination;
  shownCount.current = data.length;
  useFocusEffect(useCallback(() => refresh(), []));

  // Renewing a list that is there to its end is no news to its reader.
  return { ...pagination, loading: loading && (hasMore || data.length === 0) };
}
