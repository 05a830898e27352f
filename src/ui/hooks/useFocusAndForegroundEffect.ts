import { useEffect } from 'react';
import { useFocusedForeground } from './useFocusedForeground';
import { useNewest } from './useNewest';

/**
 * Starts a screen's periodic work while the screen is focused and the app is active, and stops it
 * otherwise. Either callback may run several times in a row.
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
