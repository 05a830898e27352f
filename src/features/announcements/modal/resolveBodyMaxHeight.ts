const BACKDROP_MARGIN = 16;
const CARD_SHARE = 0.92;
/** What stands around the text: its margins, the dots and the button. */
const CARD_CHROME_HEIGHT = 127;

/** How high the text of an announcement grows before it scrolls; the button always stays in sight. */
export function resolveBodyMaxHeight(windowHeight: number, insetsHeight: number): number {
  const cardHeight = CARD_SHARE * (windowHeight - insetsHeight - 2 * BACKDROP_MARGIN);
  return Math.min(560, Math.max(300, windowHeight * 0.72), cardHeight - CARD_CHROME_HEIGHT);
}
