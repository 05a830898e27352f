import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';
import { useNewest } from '@/ui/hooks/useNewest';

/** Reloads the session info whenever the user returns to the page. */
export function useRefreshSessionInfoOnRefocus(
  sessionId: string | undefined,
  refresh: () => unknown,
): void {
  const newestRefresh = useNewest(refresh);
  const shownSessionId = useRef<string>(undefined);

  useFocusEffect(
    useCallback(() => {
      if (!sessionId) return;
      // On the first visit, the page loads the info itself.
      if (shownSessionId.current === sessionId) newestRefresh.current();
      shownSessionId.current = sessionId;
    }, [sessionId]),
  );
}
