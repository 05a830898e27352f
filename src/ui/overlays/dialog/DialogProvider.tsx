import { OverlayPortal } from '../OverlayPortal';
import { useLeaving } from '../useLeaving';
import { DialogCard } from './DialogCard';
import { useDialogStore } from './useDialogStore';

export function DialogProvider() {
  const { drawn, isOpen, opening, showing } = useLeaving(useDialogStore((state) => state.options));
  return (
    drawn && (
      <OverlayPortal key={opening}>
        <DialogCard options={drawn} isOpen={isOpen} contentKey={showing} />
      </OverlayPortal>
    )
  );
}
