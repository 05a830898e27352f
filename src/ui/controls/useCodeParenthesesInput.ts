import { useEffect, useRef, useState } from 'react';
import type { TextInputInstance, TextInputSelectionChangeEvent } from 'react-native';
import {
  resolveTextInsertionAtSelection,
  type TextSelection,
} from './resolveTextInsertionAtSelection';

type EditedText = {
  value: string;
  onChangeText: (text: string) => void;
  maxLength?: number;
};

/** Puts brackets and line breaks where the cursor of a field stands. */
export function useCodeParenthesesInput({ value, onChangeText, maxLength = Infinity }: EditedText) {
  const inputRef = useRef<TextInputInstance>(null);
  const selection = useRef<TextSelection | null>(null);
  const selectionAtPressIn = useRef<TextSelection | null>(null);
  const [pendingSelection, setPendingSelection] = useState<TextSelection>();
  // A second key can arrive before the text of the first one has been drawn.
  const text = useRef(value);
  text.current = value;

  // Once the field has taken it over, the cursor is the user's again.
  useEffect(() => setPendingSelection(undefined), [pendingSelection]);

  const readSelection = () => askForSelection(inputRef.current) ?? selection.current;

  /** The cursor ends up behind `before`, and behind the selected text where that is kept. */
  const insert = (at: TextSelection | null, before: string, after?: string) => {
    const { start, end } = at ?? { start: text.current.length, end: text.current.length };
    const kept = after === undefined ? '' : text.current.slice(start, end);
    const inserted = resolveTextInsertionAtSelection({
      value: text.current,
      selection: { start, end },
      insertedText: before + kept + (after ?? ''),
      cursorOffset: before.length + kept.length,
    });
    if (inserted.value.length > maxLength) return;
    text.current = inserted.value;
    selection.current = inserted.selection;
    setPendingSelection(inserted.selection);
    onChangeText(inserted.value);
  };

  return {
    inputRef,
    pendingSelection,
    handleChangeText: (typed: string) => {
      text.current = typed;
      onChangeText(typed);
    },
    handleSelectionChange: ({ nativeEvent }: TextInputSelectionChangeEvent) => {
      selection.current = nativeEvent.selection;
    },
    handleParenthesesPressIn: () => {
      selectionAtPressIn.current = readSelection();
    },
    insertParentheses: () => {
      insert(selectionAtPressIn.current ?? readSelection(), '（', '）');
      selectionAtPressIn.current = null;
      inputRef.current?.focus();
    },
    insertNewline: () => insert(readSelection(), '\n'),
    resetSelection: () => {
      selection.current = null;
      setPendingSelection(undefined);
    },
  };
}

/** A browser reports a cursor that moved by typing too late, but its fields can be asked. */
function askForSelection(field: object | null): TextSelection | null {
  const { selectionStart, selectionEnd }: Partial<HTMLTextAreaElement> = field ?? {};
  return selectionStart === undefined || selectionEnd === undefined
    ? null
    : { start: selectionStart, end: selectionEnd };
}
