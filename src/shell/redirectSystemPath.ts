import { rewriteDeepLinkSystemPath } from '@/shared/config/deep-links';
import { untilRouteStackMounted } from '@/ui/navigation/routeStack';

type SystemPath = { path: string; initial: boolean };

/** The router passes every link through here before it opens a page. */
export function redirectSystemPath({ path, initial }: SystemPath): string | Promise<string> {
  const route = rewriteDeepLinkSystemPath(path);
  return initial ? route : untilRouteStackMounted().then(() => route);
}
