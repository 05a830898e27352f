import { WEB_RELOAD_CACHE_BUST_PARAM } from '@/shared/config/deep-links';
import type { WebPageControl } from './WebPageControl';

export const webPage: WebPageControl | null = {
  reload: (path) => {
    const address = new URL(path ?? location.href, location.origin);
    address.searchParams.set(WEB_RELOAD_CACHE_BUST_PARAM, String(Date.now()));
    location.replace(address);
  },
  isOffline: () => !navigator.onLine,
  watchLine: (onChange) => {
    const watch = new AbortController();
    for (const event of ['online', 'offline']) {
      globalThis.addEventListener(event, onChange, { signal: watch.signal });
    }
    return () => watch.abort();
  },
};
