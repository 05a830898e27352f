import { useCallback, useEffect, useLayoutEffect } from 'react';
import { useFormFlushController } from '@/features/creation-kit/flush/FormFlushProvider';
import { useWorkPage } from '@/features/creation-kit/session/useWorkPage';
import { registerOpenForm } from '@/features/creation-kit/stores/openForms';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { makeCreationDraftFingerprint } from '@/shared/creation/fingerprint';
import type { CharacterDraft } from '@/shared/creation/types';

/**
 * The typed text that the form's fields still hold gets into the store before every action, before
 * another work takes the place there, and when the page is left.
 */
export function useFlushedDraft() {
  const flushController = useFormFlushController();
  const { isHere } = useWorkPage(useCharacterCreateStore);

  /** Gives the draft as the user sees it, which is the store's by then. */
  const flushDraft = useCallback((): CharacterDraft => {
    const { draft, patchDraft } = useCharacterCreateStore.getState();
    if (!isHere()) return draft;
    const flushed = flushController.flush(draft);
    if (makeCreationDraftFingerprint(flushed) === makeCreationDraftFingerprint(draft)) return draft;
    patchDraft(() => flushed);
    return flushed;
  }, [flushController, isHere]);

  useEffect(() => registerOpenForm(flushDraft), [flushDraft]);
  // A layout effect ends before the fields below sign off.
  useLayoutEffect(() => () => void flushDraft(), [flushDraft]);

  return { flushController, flushDraft };
}
