const MARK = '#';
/** A shorter text takes no more room than what stands for it. */
const SHORT = 16;

/**
 * JSON in which a text that stands in several places is written once. The versions of a work differ in
 * a few of theirs, and a phone has little room.
 */
export function packTexts(value: unknown): string {
  const places = new Map<string, string>();
  const body = JSON.stringify(value, (_key, part) => {
    if (typeof part !== 'string' || (part.length < SHORT && !part.startsWith(MARK))) return part;
    const place = places.get(part) ?? MARK + places.size;
    places.set(part, place);
    return place;
  });
  return `${JSON.stringify([...places.keys()])}\n${body}`;
}

/** Also reads plain JSON. */
export function unpackTexts(packed: string): unknown {
  const [first = '', body] = packed.split('\n');
  const texts = JSON.parse(first);
  if (body === undefined) return texts;
  return JSON.parse(body, (_key, part) =>
    typeof part === 'string' && part.startsWith(MARK) ? texts[part.slice(MARK.length)] : part,
  );
}
