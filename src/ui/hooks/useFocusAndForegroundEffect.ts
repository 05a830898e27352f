import { useEffect } from 'react';
import { useFocusedForeground } from './useFocusedForeground';
import { useNewest } from './useNewest';

/**
 * Calls `activate` when the page is focused and the app is in the foreground, and `deactivate`
 * otherwise. `deactivate` may run several times in a row.
 */
export function useFocusAndForegroundEffect(activate: () => void, deactivate: () => void): void {
  const isActive = useFocusedForeground();
  const newest = useNewest({ activate, deactivate });

  useEffect(() => {
    if (isActive) newest.current.activate();
    else newest.current.deactivate();
  }, [isActive]);
  useEffect(() => () => newest.current.deactivate(), []);
}
