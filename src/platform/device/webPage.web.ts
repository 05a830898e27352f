import { WEB_RELOAD_CACHE_BUST_PARAM } from '@/shared/config/deep-links';

export const webPage: { reload: (path?: string) => void } | null = {
  /** Loads the page anew, past all caches; with a path, that page of the same site. */
  reload: (path) => {
    const address = new URL(path ?? location.href, location.origin);
    address.searchParams.set(WEB_RELOAD_CACHE_BUST_PARAM, String(Date.now()));
    location.replace(address);
  },
};
