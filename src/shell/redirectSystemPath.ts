import { rewriteDeepLinkSystemPath } from '@/shared/config/deep-links';
import { waitForRouteStack } from '@/ui/navigation/routeStack';
import { closeOverlaysAbovePages } from '@/ui/overlays/closeOverlaysAbovePages';

type SystemPath = { path: string; initial: boolean };

/** The router calls this function with every link and opens the returned route. */
export function redirectSystemPath({ path, initial }: SystemPath): string | Promise<string> {
  const route = rewriteDeepLinkSystemPath(path);
  // The route of a notification link is empty, because `useNotificationDeepLink` opens its page.
  return initial || !route ? route : waitToOpen(route);
}

async function waitToOpen(route: string): Promise<string> {
  await waitForRouteStack();
  closeOverlaysAbovePages();
  return route;
}
