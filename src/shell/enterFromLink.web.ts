import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';
import { rewriteDeepLinkSystemPath, WEB_RELOAD_CACHE_BUST_PARAM } from '@/shared/config/deep-links';

// The site's links to the app ("/web-app/skit?id=7") open the page that they name, and the bare
// site opens the home page. A browser's router reads the address by itself, so the address is put
// right before the router starts.
const { pathname, hash } = globalThis.location;
// The mark of a reload stands at the end. It has done its work, and links that users share lack it.
const mark = new RegExp(`[?&]${WEB_RELOAD_CACHE_BUST_PARAM}=\\d+$`);
const search = globalThis.location.search.replace(mark, '');
const isBare = pathname === ROUTE_CONFIG.ROOT_ROUTE;
const route = isBare
  ? `${ROUTE_CONFIG.DEFAULT_AUTHENTICATED_URL}${search}`
  : rewriteDeepLinkSystemPath(pathname + search);
if (route !== pathname + globalThis.location.search) {
  history.replaceState(history.state, '', route + hash);
}
