import type { WebPageControl } from './WebPageControl';

/** Null on a phone, where the app isn't a web page. */
export const webPage: WebPageControl | null = null;
