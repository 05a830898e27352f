import { useCallback, useEffect, useReducer, useRef } from 'react';
import { scheduleSave } from '@/platform/storage/keepForUser';
import type { CharacterDraft, CharacterDraftUserFields } from '@/shared/creation/types';
import type { CharacterForm } from '../form/useCharacterForm';

export type UserTextKey = keyof Pick<CharacterDraftUserFields, 'nickname' | 'introduction'>;

type BufferedTextOptions = Pick<CharacterForm, 'registerField'> & {
  fieldKey: UserTextKey;
  draftText: string;
  draftRevision: number;
};

/**
 * Buffers typed text until the form is flushed, so that a keystroke re-renders only its own field.
 * After a flush, the field shows the draft's text, which another page may have changed.
 */
export function useBufferedText({
  registerField,
  fieldKey,
  draftText,
  draftRevision,
}: BufferedTextOptions) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const buffer = useRef<{ text: string; draftRevision: number } | null>(null);
  if (buffer.current?.draftRevision !== draftRevision) buffer.current = null;

  const collectText = useCallback(
    (draft: CharacterDraft, keepsBuffer = false): CharacterDraft => {
      const text = buffer.current?.text;
      if (!keepsBuffer) buffer.current = null;
      if (text === undefined || text === draft.userFields[fieldKey]) return draft;
      return { ...draft, userFields: { ...draft.userFields, [fieldKey]: text } };
    },
    [fieldKey],
  );
  useEffect(() => registerField(collectText), [registerField, collectText]);

  const type = (text: string) => {
    buffer.current = { text, draftRevision };
    redraw();
    scheduleSave(); // saves the text on the device, even before it is flushed
  };
  return { text: buffer.current?.text ?? draftText, type };
}
