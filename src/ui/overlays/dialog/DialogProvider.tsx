import { OverlayPortal } from '../OverlayPortal';
import { useLeaving } from '../useLeaving';
import { OVERLAY_LEAVE_MS } from '../useOpenProgress';
import { DialogCard } from './DialogCard';
import { useDialogStore } from './useDialogStore';

export function DialogProvider() {
  const { drawn, isOpen, opening, showing } = useLeaving(
    useDialogStore((state) => state.options),
    OVERLAY_LEAVE_MS,
  );
  return (
    drawn && (
      <OverlayPortal key={opening}>
        <DialogCard options={drawn} isOpen={isOpen} contentKey={showing} />
      </OverlayPortal>
    )
  );
}
