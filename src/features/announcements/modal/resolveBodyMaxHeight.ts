const BACKDROP_MARGIN = 16;
const CARD_SHARE = 0.92;
/** The height of everything around the text: margins, dots and the button. */
const CARD_CHROME_HEIGHT = 127;

/**
 * Returns the maximum height of an announcement's text. Longer text scrolls, so that the button
 * stays visible.
 */
export function resolveBodyMaxHeight(windowHeight: number, insetsHeight: number): number {
  const cardHeight = CARD_SHARE * (windowHeight - insetsHeight - 2 * BACKDROP_MARGIN);
  return Math.min(560, Math.max(300, windowHeight * 0.72), cardHeight - CARD_CHROME_HEIGHT);
}
