import { useCallback, useReducer, useRef } from 'react';
import { useFormFlushRegister } from '@/features/creation-kit/flush/FormFlushProvider';
import { CHARACTER_DRAFT_FORM_SCHEMA } from '@/shared/creation/form-schema';
import type { CharacterDraft, CharacterDraftUserFields } from '@/shared/creation/types';
import { useNewest } from '@/ui/controls/useNewest';

type UserFields = Partial<CharacterDraftUserFields>;
export type UserTexts = Partial<Pick<CharacterDraftUserFields, 'nickname' | 'introduction'>>;

const TEXT_KEYS = CHARACTER_DRAFT_FORM_SCHEMA.userFields.basic
  .filter(({ widget }) => widget === 'text' || widget === 'multiline')
  .map(({ fieldKey }) => fieldKey);

/** The typed fields that the record has; what it lacks stays missing. */
export function pickDeferredUserTextFields(userFields: UserFields): UserTexts {
  return Object.fromEntries(
    TEXT_KEYS.filter((key) => Object.hasOwn(userFields, key)).map((key) => [key, userFields[key]]),
  );
}

type UserTextBufferOptions = {
  userFields: UserFields;
  draftRevision: number;
  hideIntroductionField: boolean;
};

/**
 * Holds what is typed until its field is left, so that a keystroke draws just this section. Whoever
 * needs the whole draft before that gets the texts through the form's flush.
 */
export function useUserTextBuffer({
  userFields,
  draftRevision,
  hideIntroductionField,
}: UserTextBufferOptions) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const buffer = useRef({ draftRevision, texts: pickDeferredUserTextFields(userFields) });
  if (buffer.current.draftRevision !== draftRevision) {
    buffer.current = { draftRevision, texts: pickDeferredUserTextFields(userFields) };
  }
  const hidesIntroduction = useNewest(hideIntroductionField);

  const flush = useCallback((draft: CharacterDraft): CharacterDraft => {
    const { introduction, ...others } = buffer.current.texts;
    const isWritten = introduction !== undefined && !hidesIntroduction.current;
    const texts = isWritten ? { ...others, introduction } : others;
    return { ...draft, userFields: { ...draft.userFields, ...texts } };
  }, []);
  useFormFlushRegister('userFields', flush);

  const type = (changes: UserTexts) => {
    buffer.current = { draftRevision, texts: { ...buffer.current.texts, ...changes } };
    redraw();
  };
  return { texts: buffer.current.texts, readTexts: () => buffer.current.texts, type };
}
