import { PromiseDefer } from '@/shared/util/promise-defer';

const mounted = new PromiseDefer();

export function markRouteStackMounted(): void {
  mounted.resolve();
}

/**
 * Resolves once the route stack is mounted, which happens only after the session is known. A page
 * pushed earlier would start a second copy of the app above the first.
 */
export function waitForRouteStack(): Promise<void> {
  return mounted.promise;
}
