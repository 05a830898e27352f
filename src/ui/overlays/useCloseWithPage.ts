import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { useNewest } from '@/ui/hooks/useNewest';

/** Closes an overlay when its page loses focus, because the overlay would cover the next page. */
export function useCloseWithPage(close: () => void): void {
  const newest = useNewest(close);
  useFocusEffect(useCallback(() => () => newest.current(), [newest]));
}
