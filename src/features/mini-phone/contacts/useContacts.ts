import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { useCursorPagination } from '@/ui/list/useCursorPagination';
import { apiChatGetContactList } from './api';

/** The user's contacts, read again whenever their page comes to the front. */
export function useContacts() {
  const pagination = useCursorPagination({
    loadData: (cursor?: number) => apiChatGetContactList({ params: { cursor } }),
    errorMessagePrefix: '加载通讯录失败',
    keepsRows: true,
  });
  useFocusEffect(useCallback(() => pagination.renew(), []));
  return pagination;
}
