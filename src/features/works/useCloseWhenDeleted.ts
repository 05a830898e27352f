import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { useDeletedWorksStore } from './useDeletedWorksStore';

/** Closes a work's page when the user returns to it after deleting the work on another page. */
export function useCloseWhenDeleted(userId: string): void {
  const isDeleted = useDeletedWorksStore(({ deletedIds }) => deletedIds.has(userId));
  useFocusEffect(
    useCallback(() => {
      if (isDeleted) routerBackOrReplace();
    }, [isDeleted]),
  );
}
