import { CLOSING_PARENTHESIS_BY_OPENING } from '@/shared/chat/message-content';

export type BubbleTextPart = { type: 'dialogue' | 'stageDirection'; value: string };

/**
 * Splits a text into dialogue and stage directions. Stage directions are in parentheses, which can
 * be nested. Text after an unclosed parenthesis is dialogue.
 */
export function parseBubbleTextParts(text: string): BubbleTextPart[] {
  const parts: BubbleTextPart[] = [];
  const expectedClosings: string[] = [];
  let start = 0;
  const endPart = (type: BubbleTextPart['type'], end: number) => {
    const value = text.slice(start, end);
    const last = parts.at(-1);
    start = end;
    if (last?.type === type) last.value += value;
    else if (value) parts.push({ type, value });
  };

  for (let index = 0; index < text.length; index += 1) {
    const character = text.charAt(index);
    const closing = CLOSING_PARENTHESIS_BY_OPENING[character];
    if (closing) {
      if (expectedClosings.length === 0) endPart('dialogue', index);
      expectedClosings.push(closing);
    } else if (character === expectedClosings.at(-1)) {
      expectedClosings.pop();
      if (expectedClosings.length === 0) endPart('stageDirection', index + 1);
    }
  }
  endPart('dialogue', text.length);
  return parts;
}
