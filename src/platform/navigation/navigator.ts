import { router } from 'expo-router';
import { ROUTE_CONFIG } from './routeConfig';

/** Opens the signed-in users' home page and closes all pages above the tabs. */
export function navigateToAuthenticatedHome(): void {
  const home = ROUTE_CONFIG.DEFAULT_AUTHENTICATED_URL;
  if (router.canDismiss()) {
    router.dismissAll();
    // Unlike `dismissAll`, `dismissTo` also closes pages outside the innermost stack.
    router.dismissTo(home);
  }
  router.replace(home);
}
