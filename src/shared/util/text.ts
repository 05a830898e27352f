import { segmentGraphemes } from './graphemes';
import { ownValue } from './values';

/** Keeps at most `max` UTF-16 units and never splits a character, such as an emoji or a flag. */
export function cutText(text: string, max: number): string {
  if (text.length <= max) return text;
  let cut = '';
  // Two more units are enough to see whether the last character continues.
  for (const character of segmentGraphemes(text.slice(0, max + 2))) {
    if (cut.length + character.length > max) break;
    cut += character;
  }
  return cut;
}

export function firstCharacter(text: string): string {
  const [first = ''] = segmentGraphemes(text);
  return first;
}

export function toUpperFirst(text: string): string {
  const first = firstCharacter(text);
  return first.toUpperCase() + text.slice(first.length);
}

export function trimText(value: unknown): string {
  return String(value ?? '').trim();
}

/** Drops blank strings and items of other types. */
export function trimTextList(list: readonly unknown[] | null | undefined): string[] {
  const texts = (Array.isArray(list) ? list : []).filter((item) => typeof item === 'string');
  return texts.map((text) => text.trim()).filter((text) => text !== '');
}

export function trimUniqueTextList(list: readonly unknown[] | null | undefined): string[] {
  return [...new Set(trimTextList(list))];
}

export function isTrimmedEmpty(text: string | null | undefined): boolean {
  return trimText(text) === '';
}

export function truncateText(text: string | null | undefined, max = 200): string {
  return cutText(text ?? '', max);
}

export function contentPreview(
  text: string | null | undefined,
  { maxLength = 200 }: { maxLength?: number } = {},
): string {
  if (!text) return '';
  return text.length <= maxLength ? text : `${cutText(text, maxLength)}...`;
}

const HTML_ENTITIES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};

export function escapeHtml(text: string): string {
  return text.replace(/[&<>"']/g, (character) => HTML_ENTITIES[character] ?? character);
}

/** Fills `{name}` placeholders. Placeholders without a value stay unchanged. */
export function renderStringTemplate(template: string, params?: Record<string, unknown>): string {
  if (!params) return template;
  return template.replace(/\{(\w+)\}/g, (placeholder, name) =>
    String(ownValue(params, name) ?? placeholder),
  );
}

/** Returns a pattern for a `LIKE` condition whose escape character is the backslash. */
export function toSqlLikeContainsPattern(text: string): string {
  return `%${text.replace(/[\\%_]/g, '\\$&')}%`;
}
