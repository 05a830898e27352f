import { router } from 'expo-router';
import { ROUTE_CONFIG } from './routeConfig';

/** Opens the home page for signed-in users and removes earlier pages from the history. */
export function navigateToAuthenticatedHome(): void {
  const home = ROUTE_CONFIG.DEFAULT_AUTHENTICATED_URL;
  if (router.canDismiss()) {
    router.dismissAll();
    // `dismissAll` empties only the innermost stack. This also closes the pages around it.
    router.dismissTo(home);
  }
  router.replace(home);
}
