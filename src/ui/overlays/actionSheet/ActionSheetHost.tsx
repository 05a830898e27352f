import { OverlayPortal } from '../OverlayPortal';
import { useLeaving } from '../useLeaving';
import { OVERLAY_LEAVE_MS } from '../useOpenProgress';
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
