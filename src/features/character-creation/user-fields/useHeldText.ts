import { useCallback, useEffect, useReducer, useRef } from 'react';
import { keepSoon } from '@/platform/storage/keepForUser';
import type { CharacterDraft, CharacterDraftUserFields } from '@/shared/creation/types';
import type { CharacterForm } from '../form/useCharacterForm';

export type UserTextKey = keyof Pick<CharacterDraftUserFields, 'nickname' | 'introduction'>;

type HeldTextOptions = Pick<CharacterForm, 'registerField'> & {
  fieldKey: UserTextKey;
  /** The text as the draft has it. */
  written: string;
  draftRevision: number;
};

/**
 * Holds what is typed until the form is flushed, so that a keystroke draws just its field. Then the
 * draft alone has the text: another page can change it while this one lies below.
 */
export function useHeldText({ registerField, fieldKey, written, draftRevision }: HeldTextOptions) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const typed = useRef<{ text: string; draftRevision: number } | null>(null);
  if (typed.current?.draftRevision !== draftRevision) typed.current = null;

  const hand = useCallback(
    (draft: CharacterDraft, goesOn = false): CharacterDraft => {
      const text = typed.current?.text;
      if (!goesOn) typed.current = null;
      if (text === undefined || text === draft.userFields[fieldKey]) return draft;
      return { ...draft, userFields: { ...draft.userFields, [fieldKey]: text } };
    },
    [fieldKey],
  );
  useEffect(() => registerField(hand), [registerField, hand]);

  const type = (text: string) => {
    typed.current = { text, draftRevision };
    redraw();
    keepSoon(); // the device needs no flush to read it
  };
  return { text: typed.current?.text ?? written, type };
}
