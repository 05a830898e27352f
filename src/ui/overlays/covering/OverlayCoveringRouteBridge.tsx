import { usePathname } from 'expo-router';
import { useEffect, useRef } from 'react';
import {
  isRootCoveredByOverlay,
  leaveOverlayCoveringsForRoute,
  useOverlayCoveringStore,
} from './useOverlayCoveringStore';

/** Draws nothing; sends covering layers away when the app has moved to another screen. */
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
