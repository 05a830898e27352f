/** The background of a pressed row. Translucent, because rows have different backgrounds. */
export const PRESSED_ROW = { backgroundColor: 'rgba(0, 0, 0, 0.06)' };
