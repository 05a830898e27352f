import { useNavigation, useRoute } from 'expo-router';
import { useEffect } from 'react';
import { useNewest } from './useNewest';

/**
 * Calls `onClosed` after the page was removed from the stack, whether by its own button, the
 * system's back key or the browser's back button. Remounting a page doesn't count.
 */
export function usePageClosed(onClosed: () => void): void {
  const navigation = useNavigation();
  const { key } = useRoute();
  const newest = useNewest({ navigation, onClosed });
  useEffect(
    () => () => {
      const { routes } = newest.current.navigation.getState() ?? { routes: [] };
      if (!routes.some((route) => route.key === key)) newest.current.onClosed();
    },
    [key],
  );
}
