import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';
import { rewriteDeepLinkSystemPath, WEB_RELOAD_CACHE_BUST_PARAM } from '@/shared/config/deep-links';

// Rewrites the address before the router reads it. App links of the website ("/web-app/skit?id=7")
// open their page, and the site's root opens the home page.
const { pathname, hash } = globalThis.location;
// Removes the parameter that a reload has added, so that shared links don't contain it.
const reloadParam = new RegExp(`[?&]${WEB_RELOAD_CACHE_BUST_PARAM}=\\d+$`);
const search = globalThis.location.search.replace(reloadParam, '');
const isRoot = pathname === ROUTE_CONFIG.ROOT_ROUTE;
const route = isRoot
  ? `${ROUTE_CONFIG.DEFAULT_AUTHENTICATED_URL}${search}`
  : rewriteDeepLinkSystemPath(pathname + search);
if (route !== pathname + globalThis.location.search) {
  history.replaceState(history.state, '', route + hash);
}
