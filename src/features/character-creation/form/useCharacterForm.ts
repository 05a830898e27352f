import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useMemo } from 'react';
import type { CaptureWork } from '@/features/creation-kit/session/captureOpening';
import { registerOpenForm } from '@/features/creation-kit/stores/openForms';
import type { CharacterDraftPatch } from '@/shared/creation/draft-patch';
import { renameSpeaker } from '@/shared/creation/rename-speaker';
import type { CharacterDraft } from '@/shared/creation/types';
import { useNewest } from '@/ui/hooks/useNewest';

type DraftHolder = {
  /** Returns the current draft, which may be newer than the rendered one. */
  getDraft: () => CharacterDraft;
  patchDraft: (patch: CharacterDraftPatch) => void;
  captureWork: CaptureWork;
};

/**
 * Returns the draft with the text that a field still buffers. Clears the buffer unless
 * `keepsBuffer` is true.
 */
export type CollectText = (draft: CharacterDraft, keepsBuffer?: boolean) => CharacterDraft;

/** Reads and writes a character draft, independent of where it is stored. */
export type CharacterForm = DraftHolder & {
  /**
   * Registers a field that buffers its text during typing. Returns a function that unregisters it.
   */
  registerField: (collectText: CollectText) => () => void;
  /**
   * Writes all buffered text into the draft and returns the draft. Call this before using the whole
   * draft, because a tap on a button may leave the text field focused.
   */
  flushDraft: () => CharacterDraft;
};

/** The returned functions keep their identity across renders. */
export function useCharacterForm(holder: DraftHolder): CharacterForm {
  const newest = useNewest({ holder, isSameWork: holder.captureWork() });

  const { form, readTyped } = useMemo(() => {
    const fields = new Set<CollectText>();
    const getDraft = () => newest.current.holder.getDraft();
    const withRenamedSpeaker = (patch: CharacterDraftPatch): CharacterDraftPatch => ({
      ...renameSpeaker(getDraft(), patch.userFields?.nickname),
      ...patch,
    });
    const collectFields = (keepsBuffer: boolean) => {
      const draft = getDraft();
      const { userFields } = [...fields].reduce(
        (collected, collectText) => collectText(collected, keepsBuffer),
        draft,
      );
      // Only texts in `userFields` are buffered.
      return userFields === draft.userFields ? null : { userFields };
    };

    const form: CharacterForm = {
      registerField: (collectText) => {
        fields.add(collectText);
        return () => void fields.delete(collectText);
      },
      getDraft,
      captureWork: () => newest.current.holder.captureWork(),
      // Ignores the patch if another work has been opened since the last render.
      patchDraft: (patch) => {
        const { holder, isSameWork } = newest.current;
        if (isSameWork()) holder.patchDraft(withRenamedSpeaker(patch));
      },
      flushDraft: () => {
        const typed = collectFields(false);
        if (typed) form.patchDraft(typed);
        return getDraft();
      },
    };
    /**
     * Returns a copy of the draft that includes the buffered text. The draft itself stays
     * unchanged, because a half-typed name may equal another speaker's name. The character would
     * then take over that speaker's lines.
     */
    const readTyped = () => {
      const { isSameWork } = newest.current;
      const typed = isSameWork() ? collectFields(true) : null;
      const draft = { ...getDraft(), ...(typed && withRenamedSpeaker(typed)) } as CharacterDraft;
      return typed && { workKey: isSameWork.workKey, draft };
    };
    return { form, readTyped };
  }, []);

  useEffect(() => registerOpenForm(form.flushDraft, readTyped), [form, readTyped]);
  // Flushes also when another page covers this one, because that page may read the draft.
  useFocusEffect(useCallback(() => () => void form.flushDraft(), [form]));
  return form;
}
