import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useMemo } from 'react';
import type { CaptureWork } from '@/features/creation-kit/session/captureOpening';
import { registerOpenForm } from '@/features/creation-kit/stores/openForms';
import type { CharacterDraftPatch } from '@/shared/creation/draft-patch';
import { renameSpeaker } from '@/shared/creation/rename-speaker';
import type { CharacterDraft } from '@/shared/creation/types';
import { useNewest } from '@/ui/hooks/useNewest';

type DraftHolder = {
  /** The draft of this moment, which can be newer than the one that is drawn. */
  getDraft: () => CharacterDraft;
  patchDraft: (patch: CharacterDraftPatch) => void;
  captureWork: CaptureWork;
};

/**
 * Gives a copy of the draft with what a field still holds, which it then holds no longer, unless it
 * `goesOn`.
 */
export type HandText = (draft: CharacterDraft, goesOn?: boolean) => CharacterDraft;

/** How a form reads and writes a draft, whoever keeps it. */
export type CharacterForm = DraftHolder & {
  /** For a field that holds its text back while it is typed; gives what signs it off again. */
  registerField: (hand: HandText) => () => void;
  /**
   * Writes what the fields still hold into the draft and gives it. Every action that needs the draft
   * starts with it: a press doesn't end the typing.
   */
  flushDraft: () => CharacterDraft;
};

/** The functions that it gives keep their identity. */
export function useCharacterForm(holder: DraftHolder): CharacterForm {
  const newest = useNewest({ holder, isSameWork: holder.captureWork() });

  const { form, readTyped } = useMemo(() => {
    const fields = new Set<HandText>();
    const getDraft = () => newest.current.holder.getDraft();
    const withOpenings = (patch: CharacterDraftPatch): CharacterDraftPatch => ({
      ...renameSpeaker(getDraft(), patch.userFields?.nickname),
      ...patch,
    });
    const readFields = (goesOn: boolean) => {
      const draft = getDraft();
      const { userFields } = [...fields].reduce((typed, hand) => hand(typed, goesOn), draft);
      // Only texts among them are held back; all else is written as it changes.
      return userFields === draft.userFields ? null : { userFields };
    };

    const form: CharacterForm = {
      registerField: (hand) => {
        fields.add(hand);
        return () => void fields.delete(hand);
      },
      getDraft,
      captureWork: () => newest.current.holder.captureWork(),
      // What comes after another work has taken the place would be written into that one.
      patchDraft: (patch) => {
        const { holder, isSameWork } = newest.current;
        if (isSameWork()) holder.patchDraft(withOpenings(patch));
      },
      flushDraft: () => {
        const typed = readFields(false);
        if (typed) form.patchDraft(typed);
        return getDraft();
      },
    };
    /** No flush while somebody types: half a name may be another speaker's, and take their lines. */
    const readTyped = () => {
      const { isSameWork } = newest.current;
      const typed = isSameWork() ? readFields(true) : null;
      const draft = { ...getDraft(), ...(typed && withOpenings(typed)) } as CharacterDraft;
      return typed && { workKey: isSameWork.workKey, draft };
    };
    return { form, readTyped };
  }, []);

  useEffect(() => registerOpenForm(form.flushDraft, readTyped), [form, readTyped]);
  // Also when the page is only covered: what opens above it may read the draft.
  useFocusEffect(useCallback(() => () => void form.flushDraft(), [form]));
  return form;
}
