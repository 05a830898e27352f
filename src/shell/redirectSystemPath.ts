import type { Href } from 'expo-router';
import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';
import { rewriteDeepLinkSystemPath } from '@/shared/config/deep-links';
import { openLinkedPage } from '@/ui/navigation/openLinkedPage';

type SystemPath = { path: string; initial: boolean };

/**
 * The router calls this function with every link and opens the returned route, if any. Only the link
 * that launches the app returns one, because for later links, the router would close or replace open
 * pages.
 */
export function redirectSystemPath({ path, initial }: SystemPath): string {
  const route = rewriteDeepLinkSystemPath(path);
  // The route of a notification link is empty, because `useNotificationDeepLink` opens its page.
  if (initial || !route) return route;
  const page = route
    // The route of "lumo:https://other.site" would open that site, because it includes a scheme.
    .replace(/^([\w.+-]+:)?\/*/, '/')
    // The page for "/" would open another copy of the tabs, even if they are in front.
    .replace(/^\/(?=\?|$)/, ROUTE_CONFIG.DEFAULT_AUTHENTICATED_URL);
  void openLinkedPage(page as Href);
  return '';
}
