import { Portal } from 'react-native-paper';
import { OverlayCoveringId } from '@/ui/overlays/covering/useOverlayCoveringStore';
import { useRegisterOverlayCovering } from '@/ui/overlays/covering/useRegisterOverlayCovering';
import { OverlayLayer } from '@/ui/overlays/OverlayLayer';
import { OverlayPortal } from '@/ui/overlays/OverlayPortal';
import { useBackKey } from '@/ui/overlays/useBackKey';
import { PageSheetLayerView } from './PageSheetLayerView';
import { useDrawnLayers } from './useDrawnLayers';
import { isPageSheetCovering, usePageSheetStore } from './usePageSheetStore';

export function PageSheetHost() {
  const { stack, suspended, suspend, dismiss } = usePageSheetStore();
  const isCovering = usePageSheetStore(isPageSheetCovering);
  const drawn = useDrawnLayers(stack);
  useRegisterOverlayCovering(OverlayCoveringId.PageSheet, isCovering, { onLeaveForRoute: suspend });
  useBackKey(isCovering, () => dismiss('cancel'));
  if (drawn.length === 0) return null;

  return (
    <OverlayPortal>
      <OverlayLayer isOpen={isCovering} isHidden={suspended}>
        <Portal.Host>
          {drawn.map((layer) => (
            // A sheet that another one covers steps aside and keeps its state.
            <PageSheetLayerView key={layer.id} layer={layer} isOnTop={layer === stack.at(-1)} />
          ))}
        </Portal.Host>
      </OverlayLayer>
    </OverlayPortal>
  );
}
