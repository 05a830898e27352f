export type NarrativePart = { type: 'plain' | 'dialogue'; value: string };

const QUOTATION = /“[^”]+”|‘[^’]+’|「[^」]+」|『[^』]+』|"[^"]+"|'[^']+'/g;

/** Splits a narration into plain text and quoted dialogue, which includes its quotation marks. */
export function parseNarrativeDialogueParts(text: string): NarrativePart[] {
  const parts: NarrativePart[] = [];
  let end = 0;
  for (const quotation of text.matchAll(QUOTATION)) {
    parts.push({ type: 'plain', value: text.slice(end, quotation.index) });
    parts.push({ type: 'dialogue', value: quotation[0] });
    end = quotation.index + quotation[0].length;
  }
  parts.push({ type: 'plain', value: text.slice(end) });
  return parts.filter((part) => part.value !== '');
}
