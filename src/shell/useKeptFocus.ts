/** Only a browser takes the focus away together with a page. */
export const useKeptFocus = (_isInFront: boolean): object => ({});
