import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { useDeletedWorksStore } from './useDeletedWorksStore';

/** Closes the page of a deleted work as soon as the page has the focus. */
export function useCloseWhenDeleted(userId: string): void {
  const isDeleted = useDeletedWorksStore(({ deletedIds }) => deletedIds.has(userId));
  useFocusEffect(
    useCallback(() => {
      if (isDeleted) routerBackOrReplace();
    }, [isDeleted]),
  );
}
