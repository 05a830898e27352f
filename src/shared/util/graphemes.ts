const GRAPHEME =
  /\r\n|(?:\p{RI}{2}|.)(?:\p{M}|\p{Emoji_Modifier}|\u200d\p{Extended_Pictographic}?|[\u{e0020}-\u{e007f}])*/gsu;

/**
 * The characters as a reader counts them: an emoji made of several signs is one. By a pattern, since
 * the script engine of a phone has no `Intl.Segmenter`.
 */
export function segmentGraphemes(text: string): string[] {
  return text.match(GRAPHEME) ?? [];
}
