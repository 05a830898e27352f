import { OverlayCoveringId } from '../covering/useOverlayCoveringStore';
import { useRegisterOverlayCovering } from '../covering/useRegisterOverlayCovering';
import { OverlayPortal } from '../OverlayPortal';
import { useExitTransition } from '../useExitTransition';
import { ActionSheet } from './ActionSheet';
import { cancelActionSheet } from './answerActionSheet';
import { useActionSheetStore } from './useActionSheetStore';

export function ActionSheetHost() {
  const config = useActionSheetStore((state) => state.config);
  const { rendered, isOpen, opening, contentKey } = useExitTransition(config);
  useRegisterOverlayCovering(OverlayCoveringId.ActionSheet, config !== null, {
    onLeaveForRoute: () => config && cancelActionSheet(config),
  });
  return (
    rendered && (
      <OverlayPortal key={opening}>
        <ActionSheet config={rendered} visible={isOpen} contentKey={contentKey} />
      </OverlayPortal>
    )
  );
}
