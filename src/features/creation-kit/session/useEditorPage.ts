import { useEffect } from 'react';
import { useStore } from 'zustand';
import type { DraftSource } from './captureOpening';
import { useWorkPage } from './useWorkPage';

/**
 * Returns the key of the work that an editor page shows, or null once another page has put its own
 * work into the draft store. If another work is opened while the editor is in front, the editor
 * shows that work. Pass the same `isInFront` function on each render.
 */
export function useEditorPage(store: DraftSource, isInFront: () => boolean): number | null {
  const { isHere: isWorkStillOpen, adopt } = useWorkPage(store);
  const workKey = useStore(store, (state) => state.workKey);
  useEffect(
    () =>
      store.subscribe((state, before) => {
        if (state.workKey !== before.workKey && isInFront()) adopt();
      }),
    [store, isInFront, adopt],
  );
  return isWorkStillOpen() ? workKey : null;
}
