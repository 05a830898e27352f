import { router } from 'expo-router';
import { ROUTE_CONFIG } from './routeConfig';

/** Opens the signed-in home; going back from there leads to no earlier page. */
export function navigateToAuthenticatedHome(): void {
  if (router.canDismiss()) router.dismissAll();
  router.replace(ROUTE_CONFIG.DEFAULT_AUTHENTICATED_URL);
}
