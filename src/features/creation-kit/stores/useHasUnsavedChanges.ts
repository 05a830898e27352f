import { useEffect, useState } from 'react';
import type { StoreApi } from 'zustand';
import type { OpenDraft } from './createDraftShelf';
import { hasUnsavedChanges } from './draftTexts';

const TYPING_PAUSE_MS = 300;

/**
 * Whether the open work has unsaved changes. Comparing a long story on each keystroke would make
 * typing stutter on a phone, so the check waits for a pause.
 */
export function useHasUnsavedChanges(store: Pick<StoreApi<OpenDraft>, 'getState' | 'subscribe'>) {
  const [isUnsaved, setIsUnsaved] = useState(() => hasUnsavedChanges(store.getState()));
  useEffect(() => {
    let pause: ReturnType<typeof setTimeout> | undefined;
    const check = () => setIsUnsaved(hasUnsavedChanges(store.getState()));
    check();
    const unsubscribe = store.subscribe((state, before) => {
      const hasNewSavedText = state.saved !== before.saved;
      if (state.draft === before.draft && !hasNewSavedText) return;
      clearTimeout(pause);
      if (hasNewSavedText) check();
      else pause = setTimeout(check, TYPING_PAUSE_MS);
    });
    return () => {
      unsubscribe();
      clearTimeout(pause);
    };
  }, [store]);
  return isUnsaved;
}
