import { OverlayPortal } from '@/ui/overlays/OverlayPortal';
import { useLeaving } from '@/ui/overlays/useLeaving';
import { OVERLAY_LEAVE_MS } from '@/ui/overlays/useOpenProgress';
import { ActionSheet } from './ActionSheet';
import { useActionSheetStore } from './useActionSheetStore';

export function ActionSheetHost() {
  const { drawn, isOpen, opening, showing } = useLeaving(
    useActionSheetStore((state) => state.config),
    OVERLAY_LEAVE_MS,
  );
  return (
    drawn && (
      <OverlayPortal key={opening}>
        <ActionSheet config={drawn} visible={isOpen} contentKey={showing} />
      </OverlayPortal>
    )
  );
}
