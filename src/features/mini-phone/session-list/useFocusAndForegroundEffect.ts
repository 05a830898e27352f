import { type DependencyList, useEffect } from 'react';
import { useFocusedForeground } from '@/ui/hooks/useFocusedForeground';
import { useNewest } from '@/ui/hooks/useNewest';

/**
 * Turns a screen's periodic work on while the screen is in front and the app active, and off
 * otherwise. Both callbacks may run several times in a row.
 */
export function useFocusAndForegroundEffect(
  activate: () => void,
  deactivate: () => void,
  dependencies: DependencyList = [],
): void {
  const isActive = useFocusedForeground();
  const newest = useNewest({ activate, deactivate });

  useEffect(() => {
    if (isActive) newest.current.activate();
    else newest.current.deactivate();
  }, [isActive, ...dependencies]);
  useEffect(() => () => newest.current.deactivate(), []);
}
