import { PromiseDefer } from '@/shared/util/promise-defer';

const mounted = new PromiseDefer();

export function markRouteStackMounted(): void {
  mounted.resolve();
}

/**
 * Resolves once pages can be opened. The stack waits for the session, and a page pushed before that
 * would start the whole app a second time on top of this one.
 */
export function waitForRouteStack(): Promise<void> {
  return mounted.promise;
}
