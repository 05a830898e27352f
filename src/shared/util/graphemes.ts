const GRAPHEME =
  /\r\n|(?:\p{RI}{2}|.)(?:\p{M}|\p{Emoji_Modifier}|\u200d\p{Extended_Pictographic}?|[\u{e0020}-\u{e007f}])*/gsu;

/**
 * Splits a text into characters as a reader counts them, so that an emoji of several code points is
 * one character. The phone's JavaScript engine has no `Intl.Segmenter`.
 */
export function segmentGraphemes(text: string): string[] {
  return text.match(GRAPHEME) ?? [];
}
