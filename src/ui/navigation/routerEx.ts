import { type Href, router } from 'expo-router';
import { FORCE_RELOAD_KEY } from './forceReload';

type PushOptions = NonNullable<Parameters<typeof router.push>[1]> & {
  /** Restarts the page's screen if `push` returns to an open page, such as a tab. */
  forceReload?: boolean;
};

export const routerEx = {
  ...router,
  push(href: Href, { forceReload = false, ...options }: PushOptions = {}): void {
    const { pathname, params } = typeof href === 'string' ? { pathname: href } : href;
    const reloadParams = forceReload && { [FORCE_RELOAD_KEY]: Date.now() };
    router.push({ pathname, params: { ...params, ...reloadParams } } as Href, options);
  },
};
