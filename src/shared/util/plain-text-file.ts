const EXTENSIONS = ['txt', 'md', 'log', 'markdown', 'text'];

export function isPlainTextFile({ name, mimeType }: { name: string; mimeType?: string }): boolean {
  const extension = /\.([^.]*)$/.exec(name.trim().toLowerCase())?.[1] ?? '';
  const type = mimeType?.trim().toLowerCase() ?? '';
  return EXTENSIONS.includes(extension) || type.startsWith('text/');
}

/**
 * Returns the text of a file, or null if the file is binary or its encoding can't be detected.
 * `decodeAs` decodes the file with the given encoding and replaces invalid bytes with "\uFFFD".
 */
export async function decodePlainText(
  decodeAs: (encoding: string) => Promise<string>,
): Promise<string | null> {
  const utf8Text = await decodeAs('UTF-8');
  if (isMostlyValid(utf8Text)) return hasControlCharacters(utf8Text) ? null : utf8Text;
  for (const encoding of ['UTF-16LE', 'UTF-16BE']) {
    const text = await decodeAs(encoding);
    // In UTF-16, almost any bytes are valid characters, so only the byte order mark is reliable.
    if (text.startsWith('\uFEFF')) return text;
  }
  // GB18030 is the most common Chinese encoding besides UTF-8 and UTF-16. A truncated file may end
  // with half a character.
  const chinese = (await decodeAs('GB18030')).replace(/\uFFFD$/, '');
  return isLikelyChinese(chinese) ? chinese : null;
}

/**
 * Tolerates a few damaged characters. In the wrong encoding, most characters beyond ASCII would be
 * damaged.
 */
function isMostlyValid(text: string): boolean {
  const damagedCount = text.match(/\uFFFD/g)?.length ?? 0;
  const nonAsciiCount = text.match(/[\u0080-\uFFFF]/g)?.length ?? 0;
  return damagedCount * 10 <= nonAsciiCount;
}

/**
 * Rejects private-use characters. They appear if the punctuation of Big5 (traditional Chinese) is
 * decoded as GB18030.
 */
function isLikelyChinese(text: string): boolean {
  return !/[\uFFFD\uE000-\uF8FF]/.test(text) && !hasControlCharacters(text);
}

function hasControlCharacters(text: string): boolean {
  return [...text].some((character) => character < ' ' && !'\t\n\v\f\r'.includes(character));
}
