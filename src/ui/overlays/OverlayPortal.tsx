import type { ReactNode } from 'react';
import { Portal } from 'react-native-paper';
import {
  getPathId,
  TrackPathRootProvider,
  useTrackPathContext,
} from '@/platform/analytics/trackPath';

/** Draws above the whole app, or above the layer around it; what mounts later lies higher. */
export function OverlayPortal({ children }: { children: ReactNode }) {
  // The portal's content hangs elsewhere in the tree, out of reach of the page's track path.
  const { names } = useTrackPathContext();
  const path = getPathId({ names: names.slice(0, -1) }, names.at(-1) ?? '');
  return (
    <Portal>
      <TrackPathRootProvider name={path}>{children}</TrackPathRootProvider>
    </Portal>
  );
}
