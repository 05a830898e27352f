import { rewriteDeepLinkSystemPath } from '@/shared/config/deep-links';
import { waitForRouteStack } from '@/ui/navigation/routeStack';
import { closeOverlaysAbovePages } from '@/ui/overlays/closeOverlaysAbovePages';

type SystemPath = { path: string; initial: boolean };

/** The router calls this with every link before it opens a page. */
export function redirectSystemPath({ path, initial }: SystemPath): string | Promise<string> {
  const route = rewriteDeepLinkSystemPath(path);
  // A link without a route opens nothing, so open overlays stay.
  return initial || !route ? route : openLater(route);
}

async function openLater(route: string): Promise<string> {
  await waitForRouteStack();
  closeOverlaysAbovePages();
  return route;
}
