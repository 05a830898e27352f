import { usePathname } from 'expo-router';
import { useEffect, useRef } from 'react';
import {
  isRootCoveredByOverlay,
  leaveOverlayCoveringsForRoute,
  useOverlayCoveringStore,
} from './useOverlayCoveringStore';

/**
 * Renders nothing. Closes or suspends the overlays of `OverlayCoveringId` when the path changes.
 */
export function OverlayCoveringRouteBridge() {
  const path = usePathname();
  const previousPath = useRef(path);

  useEffect(() => {
    if (previousPath.current === path) return;
    previousPath.current = path;
    if (isRootCoveredByOverlay(useOverlayCoveringStore.getState())) leaveOverlayCoveringsForRoute();
  }, [path]);

  return null;
}
