function createSegmenter(): Intl.Segmenter | null {
  try {
    return new Intl.Segmenter('zh-CN', { granularity: 'grapheme' });
  } catch {
    return null; // not every script engine has it
  }
}

const segmenter = createSegmenter();

/** The characters as a reader counts them: an emoji made of several signs is one. */
export function segmentGraphemes(text: string): string[] {
  if (!segmenter) return Array.from(text);
  return Array.from(segmenter.segment(text), ({ segment }) => segment);
}
