import { useNavigation, useRoute } from 'expo-router';
import { useEffect } from 'react';
import { useNewest } from './useNewest';

/**
 * Runs once the page has gone from the stack, whatever took it away: a button of its own, the
 * system's or the browser's "back". A page that only starts afresh has not been left.
 */
export function usePageLeft(onLeft: () => void): void {
  const navigation = useNavigation();
  const { key } = useRoute();
  const newest = useNewest({ navigation, onLeft });
  useEffect(
    () => () => {
      const { routes } = newest.current.navigation.getState() ?? { routes: [] };
      if (!routes.some((route) => route.key === key)) newest.current.onLeft();
    },
    [key],
  );
}
