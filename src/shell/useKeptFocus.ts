/** Does nothing on a phone. Browsers drop the keyboard focus when a page is hidden. */
export const useKeptFocus = (_isInFront: boolean): object => ({});
