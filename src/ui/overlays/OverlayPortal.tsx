import type { ReactNode } from 'react';
import { Portal } from 'react-native-paper';
import {
  getPathId,
  TrackPathRootProvider,
  useTrackPathContext,
} from '@/platform/analytics/trackPath';

/**
 * Renders its children above the whole app or, inside a layer, above that layer. The latest portal
 * is on top.
 */
export function OverlayPortal({ children }: { children: ReactNode }) {
  // The portal's content is outside the page's tree, so the page's analytics path is passed on.
  const { names } = useTrackPathContext();
  const path = getPathId({ names: names.slice(0, -1) }, names.at(-1) ?? '');
  return (
    <Portal>
      <TrackPathRootProvider name={path}>{children}</TrackPathRootProvider>
    </Portal>
  );
}
