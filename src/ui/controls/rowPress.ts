/** The background of a pressed row, translucent to suit any page colour. */
export const PRESSED_ROW = { backgroundColor: 'rgba(0, 0, 0, 0.06)' };
