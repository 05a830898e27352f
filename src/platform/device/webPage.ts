/** Null on a phone, where the app is no web page. */
export const webPage: { reload: (path?: string) => void } | null = null;
