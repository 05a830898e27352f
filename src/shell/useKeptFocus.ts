/** Only needed in browsers, which drop the keyboard focus when a page is hidden. */
export const useKeptFocus = (_isInFront: boolean): object => ({});
