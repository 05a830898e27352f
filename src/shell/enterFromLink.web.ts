import { rewriteDeepLinkSystemPath } from '@/shared/config/deep-links';

// The site's links to the app ("/web-app/skit?id=7") open the page that they name. A browser's
// router reads the address by itself, so the address is put right before the router starts.
const { pathname, search, hash } = globalThis.location;
const route = rewriteDeepLinkSystemPath(pathname + search);
if (route !== pathname + search) history.replaceState(history.state, '', route + hash);
