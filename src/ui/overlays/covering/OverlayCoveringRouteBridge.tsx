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
  const lastPath = useRef(path);

  useEffect(() => {
    if (lastPath.current === path) return;
    lastPath.current = path;
    if (isRootCoveredByOverlay(useOverlayCoveringStore.getState())) leaveOverlayCoveringsForRoute();
  }, [path]);

  return null;
}
