import { useCallback, useRef, useState } from 'react';
import type { CreationMediaItem } from '@/shared/creation/media-item';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { usePageClosed } from '@/ui/hooks/usePageClosed';
import { checkPickRunning } from '../pick/checkPickRunning';
import { continueAfterImageReady } from '../pick/continueAfterImageReady';
import { useCreationImagePickStore } from '../pick/useCreationImagePickStore';

/** Lets the user choose a library image for the pick that opened the library page. */
export function useLibraryPick() {
  const [pickId] = useState(() => useCreationImagePickStore.getState().pickId);
  const chosen = useCreationImagePickStore((state) =>
    state.pickId === pickId ? state.working : null,
  );
  const isUsed = useRef(false);

  const choose = useCallback(
    (item: CreationMediaItem) => {
      if (checkPickRunning(pickId)) useCreationImagePickStore.getState().setWorking(item);
    },
    [pickId],
  );

  /**
   * Clears the chosen image. With `mediaId`, does so only if that image is still the chosen one.
   */
  const clearChosen = (mediaId?: string) => {
    const { pickId: runningId, working, clearWorking } = useCreationImagePickStore.getState();
    if (pickId !== runningId || (mediaId && working?.media_id !== mediaId)) return;
    clearWorking();
  };

  usePageClosed(() => {
    const {
      pickId: runningId,
      clearWorking,
      setReferImageOnPicked,
    } = useCreationImagePickStore.getState();
    if (pickId !== runningId) return;
    clearWorking();
    setReferImageOnPicked(null);
  });

  const confirmChosen = () => {
    if (!chosen || isUsed.current) return;
    const { referImageOnPicked } = useCreationImagePickStore.getState();
    if (!referImageOnPicked) {
      continueAfterImageReady(chosen, pickId);
      return;
    }
    isUsed.current = true;
    routerBackOrReplace();
    referImageOnPicked(chosen.source_url);
  };

  return { chosen, choose, clearChosen, confirmChosen };
}
