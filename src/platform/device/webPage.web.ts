import { WEB_RELOAD_CACHE_BUST_PARAM } from '@/shared/config/deep-links';
import type { WebPageControl } from './WebPageControl';

const RESPONSE_TIMEOUT_MS = 5000;

export const webPage: WebPageControl | null = {
  reload: (path) => {
    const address = new URL(path ?? location.href, location.origin);
    address.searchParams.set(WEB_RELOAD_CACHE_BUST_PARAM, String(Date.now()));
    location.replace(address);
  },
  isReachable: async () => {
    try {
      const signal = AbortSignal.timeout(RESPONSE_TIMEOUT_MS);
      return (await fetch(location.href, { cache: 'no-store', signal })).ok;
    } catch {
      return false;
    }
  },
};
