import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';
import { useNewest } from '@/ui/hooks/useNewest';

/** Loads the session info anew whenever the user comes back to the page. */
export function useRefreshSessionInfoOnRefocus(
  sessionId: string | undefined,
  refresh: () => unknown,
): void {
  const newestRefresh = useNewest(refresh);
  const shownSessionId = useRef<string>(undefined);

  useFocusEffect(
    useCallback(() => {
      if (!sessionId) return;
      // The first appearance has its own load.
      if (shownSessionId.current === sessionId) newestRefresh.current();
      shownSessionId.current = sessionId;
    }, [sessionId]),
  );
}
