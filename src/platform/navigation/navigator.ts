import { router } from 'expo-router';
import { ROUTE_CONFIG } from './routeConfig';

/** Opens the signed-in home; going back from there leads to no earlier page. */
export function navigateToAuthenticatedHome(): void {
  const home = ROUTE_CONFIG.DEFAULT_AUTHENTICATED_URL;
  if (router.canDismiss()) {
    router.dismissAll();
    // That emptied only the innermost stack; this leaves the pages around it too.
    router.dismissTo(home);
  }
  router.replace(home);
}
