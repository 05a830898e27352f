/** Does nothing on a phone, because only a browser loses the focus when a page is hidden. */
export const useKeptFocus = (_isInFront: boolean): object => ({});
