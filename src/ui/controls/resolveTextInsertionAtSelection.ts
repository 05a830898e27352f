export type TextSelection = { start: number; end: number };

/**
 * Replaces the selected text. The cursor is placed `cursorOffset` characters after the start of the
 * inserted text.
 */
export function resolveTextInsertionAtSelection({
  value,
  selection,
  insertedText,
  cursorOffset,
}: {
  value: string;
  selection: TextSelection;
  insertedText: string;
  cursorOffset: number;
}): { value: string; selection: TextSelection } {
  const start = Math.min(selection.start, value.length);
  const end = Math.min(Math.max(selection.end, start), value.length);
  const cursor = start + cursorOffset;
  return {
    value: value.slice(0, start) + insertedText + value.slice(end),
    selection: { start: cursor, end: cursor },
  };
}
