import type { ReactNode } from 'react';
import {
  isRootCoveredByOverlay,
  useOverlayCoveringStore,
} from './covering/useOverlayCoveringStore';
import { OverlayPortal } from './OverlayPortal';

type RootOrInlineProps = {
  /** Placed by a covering layer within itself; the host at the root is silent meanwhile. */
  inline: boolean;
  children: ReactNode;
};

export function RootOrInline({ inline, children }: RootOrInlineProps) {
  const isCovered = useOverlayCoveringStore(isRootCoveredByOverlay);
  if (isCovered && !inline) return null;
  return <OverlayPortal>{children}</OverlayPortal>;
}
