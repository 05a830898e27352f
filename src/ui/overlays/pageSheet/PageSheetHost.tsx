import { Portal } from 'react-native-paper';
import { OverlayCoveringId } from '../covering/useOverlayCoveringStore';
import { useRegisterOverlayCovering } from '../covering/useRegisterOverlayCovering';
import { OverlayLayer } from '../OverlayLayer';
import { OverlayPortal } from '../OverlayPortal';
import { PageSheetLayerView } from './PageSheetLayerView';
import { isPageSheetCovering, usePageSheetStore } from './usePageSheetStore';
import { useRenderedLayers } from './useRenderedLayers';

export function PageSheetHost() {
  const { stack, suspended, suspend } = usePageSheetStore();
  const isCovering = usePageSheetStore(isPageSheetCovering);
  useRegisterOverlayCovering(OverlayCoveringId.PageSheet, isCovering, { onLeaveForRoute: suspend });

  return useRenderedLayers(stack).map((layer) => {
    const isOpen = isCovering && stack.includes(layer);
    const isOnTop = layer === stack.at(-1);
    return (
      // One portal for each sheet, because a dialog may be between two sheets.
      <OverlayPortal key={layer.id}>
        <OverlayLayer isOpen={isOpen && isOnTop} isHidden={suspended}>
          <Portal.Host>
            <PageSheetLayerView layer={layer} isOpen={isOpen} isOnTop={isOnTop} />
          </Portal.Host>
        </OverlayLayer>
      </OverlayPortal>
    );
  });
}
