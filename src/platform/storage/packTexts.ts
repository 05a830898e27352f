const MARK = '#';
/** Texts shorter than this are written out each time, unless they look like a reference. */
const SHORT = 16;

/**
 * Converts a value to text in which repeated long strings are written only once. This saves space,
 * because the versions of a work differ in only a few texts.
 */
export function packTexts(value: unknown): string {
  const references = new Map<string, string>();
  const body = JSON.stringify(value, (_key, part) => {
    if (typeof part !== 'string' || (part.length < SHORT && !part.startsWith(MARK))) return part;
    const reference = references.get(part) ?? MARK + references.size;
    references.set(part, reference);
    return reference;
  });
  return `${JSON.stringify([...references.keys()])}\n${body}`;
}

/** Restores a packed value. Also reads plain JSON. */
export function unpackTexts(packed: string): unknown {
  const [first = '', body] = packed.split('\n');
  const texts = JSON.parse(first);
  if (body === undefined) return texts;
  return JSON.parse(body, (_key, part) =>
    typeof part === 'string' && part.startsWith(MARK) ? texts[part.slice(MARK.length)] : part,
  );
}
