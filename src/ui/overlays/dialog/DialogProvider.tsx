import { OverlayPortal } from '../OverlayPortal';
import { useExitTransition } from '../useExitTransition';
import { DialogCard } from './DialogCard';
import { useDialogStore } from './useDialogStore';

export function DialogProvider() {
  const { rendered, isOpen, layerKey, contentKey } = useExitTransition(
    useDialogStore((state) => state.options),
  );
  return (
    rendered && (
      <OverlayPortal key={layerKey}>
        <DialogCard options={rendered} isOpen={isOpen} contentKey={contentKey} />
      </OverlayPortal>
    )
  );
}
