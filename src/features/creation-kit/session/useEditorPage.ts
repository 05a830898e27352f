import { useEffect } from 'react';
import { useStore } from 'zustand';
import type { DraftSource } from './captureOpening';
import { useWorkPage } from './useWorkPage';

/**
 * For the page of an editor: gives the key of the work that it shows, or null once another page has
 * put its own work into the store. A work that is opened while the editor is in front is opened in
 * it. `isInFront` keeps its identity.
 */
export function useEditorPage(store: DraftSource, isInFront: () => boolean): number | null {
  const { isHere, adopt } = useWorkPage(store);
  const workKey = useStore(store, (state) => state.workKey);
  useEffect(
    () =>
      store.subscribe((state, before) => {
        if (state.workKey !== before.workKey && isInFront()) adopt();
      }),
    [store, isInFront, adopt],
  );
  return isHere() ? workKey : null;
}
