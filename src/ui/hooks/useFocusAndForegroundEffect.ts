import { useEffect } from 'react';
import { useFocusedForeground } from './useFocusedForeground';
import { useNewest } from './useNewest';

/**
 * Turns a screen's periodic work on while the screen is in front and the app active, and off
 * otherwise. Both callbacks may run several times in a row.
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
