const EXTENSIONS = ['txt', 'md', 'log', 'markdown', 'text'];

export function isPlainTextFile({ name, mimeType }: { name: string; mimeType?: string }): boolean {
  const extension = /\.([^.]*)$/.exec(name.trim().toLowerCase())?.[1] ?? '';
  const type = mimeType?.trim().toLowerCase() ?? '';
  return EXTENSIONS.includes(extension) || type.startsWith('text/');
}

/**
 * The text of a file that doesn't say how it was written, or null when that can't be told.
 * `readAs` reads the same bytes in one encoding and puts "\uFFFD" for what doesn't fit it.
 */
export async function decodePlainText(
  readAs: (encoding: string) => Promise<string>,
): Promise<string | null> {
  const unicode = await readAs('UTF-8');
  if (isMostlyWhole(unicode)) return hasControlCharacters(unicode) ? null : unicode;
  for (const encoding of ['UTF-16LE', 'UTF-16BE']) {
    const text = await readAs(encoding);
    // Any bytes make some Chinese in UTF-16, so only the mark at the start tells.
    if (text.startsWith('\uFEFF')) return text;
  }
  // Most Chinese text files that aren't Unicode. One that was cut off may end in half a character.
  const chinese = (await readAs('GB18030')).replace(/\uFFFD$/, '');
  return isLikelyChinese(chinese) ? chinese : null;
}

/** A damaged character or two can be the file's own; in another encoding hardly any would fit. */
function isMostlyWhole(text: string): boolean {
  const damaged = text.match(/\uFFFD/g)?.length ?? 0;
  const beyondAscii = text.match(/[\u0080-\uFFFF]/g)?.length ?? 0;
  return damaged * 10 <= beyondAscii;
}

/** The punctuation of traditional Chinese files (Big5) falls into the private range. */
function isLikelyChinese(text: string): boolean {
  return !/[\uFFFD\uE000-\uF8FF]/.test(text) && !hasControlCharacters(text);
}

function hasControlCharacters(text: string): boolean {
  return [...text].some((character) => character < ' ' && !'\t\n\v\f\r'.includes(character));
}
