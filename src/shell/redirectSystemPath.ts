import { rewriteDeepLinkSystemPath } from '@/shared/config/deep-links';
import { untilRouteStackMounted } from '@/ui/navigation/routeStack';
import { uncoverPages } from '@/ui/overlays/uncoverPages';

type SystemPath = { path: string; initial: boolean };

/** The router passes every link through here before it opens a page. */
export function redirectSystemPath({ path, initial }: SystemPath): string | Promise<string> {
  const route = rewriteDeepLinkSystemPath(path);
  // Without a route nothing opens here, and what lies open stays.
  return initial || !route ? route : openLater(route);
}

async function openLater(route: string): Promise<string> {
  await untilRouteStackMounted();
  uncoverPages();
  return route;
}
