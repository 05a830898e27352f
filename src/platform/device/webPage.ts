import type { WebPageControl } from './WebPageControl';

/** Null on a phone, where the app is no web page. */
export const webPage: WebPageControl | null = null;
