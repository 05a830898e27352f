/** Lies over a row while it is pressed, whatever ground the row stands on. */
export const PRESSED_ROW = { backgroundColor: 'rgba(0, 0, 0, 0.06)' };
