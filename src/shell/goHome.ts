import { router } from 'expo-router';
import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';
import { untilRouteStackMounted } from '@/ui/navigation/routeStack';

/** The way out of whatever is broken. */
export async function goHome(): Promise<void> {
  try {
    await untilRouteStackMounted();
    router.replace(ROUTE_CONFIG.ROOT_ROUTE);
  } catch (error) {
    console.error('[goHome] Could not go home:', error);
  }
}
