import { OverlayCoveringId } from '../covering/useOverlayCoveringStore';
import { useRegisterOverlayCovering } from '../covering/useRegisterOverlayCovering';
import { OverlayPortal } from '../OverlayPortal';
import { useLeaving } from '../useLeaving';
import { ActionSheet } from './ActionSheet';
import { cancelActionSheet } from './answerActionSheet';
import { useActionSheetStore } from './useActionSheetStore';

export function ActionSheetHost() {
  const config = useActionSheetStore((state) => state.config);
  const { drawn, isOpen, opening, showing } = useLeaving(config);
  useRegisterOverlayCovering(OverlayCoveringId.ActionSheet, config !== null, {
    onLeaveForRoute: () => config && cancelActionSheet(config),
  });
  return (
    drawn && (
      <OverlayPortal key={opening}>
        <ActionSheet config={drawn} visible={isOpen} contentKey={showing} />
      </OverlayPortal>
    )
  );
}
