import { useEffect, useRef, useState } from 'react';
import type { TextInputInstance, TextInputSelectionChangeEvent } from 'react-native';
import { focusField } from './focusField';
import {
  resolveTextInsertionAtSelection,
  type TextSelection,
} from './resolveTextInsertionAtSelection';

type EditedText = {
  value: string;
  onChangeText: (text: string) => void;
  maxLength?: number;
};

/** Inserts brackets and line breaks at the cursor of a text field. */
export function useCodeParenthesesInput({ value, onChangeText, maxLength = Infinity }: EditedText) {
  const inputRef = useRef<TextInputInstance>(null);
  const selection = useRef<TextSelection | null>(null);
  const selectionAtPressIn = useRef<TextSelection | null>(null);
  const [pendingSelection, setPendingSelection] = useState<TextSelection>();
  // Updated by each insertion, because another one can follow before the next render.
  const text = useRef(value);
  text.current = value;

  // Clears the selection once the field has applied it, so that the user can move the cursor again.
  useEffect(() => setPendingSelection(undefined), [pendingSelection]);

  const readSelection = () => readFieldSelection(inputRef.current) ?? selection.current;

  /** Encloses the selected text in `before` and `after`, or replaces it with `before` alone. */
  const insert = (at: TextSelection | null, before: string, after?: string) => {
    const { start, end } = at ?? { start: text.current.length, end: text.current.length };
    const selectedText = after === undefined ? '' : text.current.slice(start, end);
    const inserted = resolveTextInsertionAtSelection({
      value: text.current,
      selection: { start, end },
      insertedText: before + selectedText + (after ?? ''),
      cursorOffset: before.length + selectedText.length,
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
      focusField(inputRef.current);
    },
    insertNewline: () => insert(readSelection(), '\n'),
    resetSelection: () => {
      selection.current = null;
      setPendingSelection(undefined);
    },
  };
}

/** Reads the selection from a browser's field, because the selection event arrives too late. */
function readFieldSelection(field: object | null): TextSelection | null {
  const { selectionStart, selectionEnd }: Partial<HTMLTextAreaElement> = field ?? {};
  return selectionStart === undefined || selectionEnd === undefined
    ? null
    : { start: selectionStart, end: selectionEnd };
}
