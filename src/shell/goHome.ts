import { router } from 'expo-router';
import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';

/** The way out of whatever is broken. */
export function goHome(): void {
  try {
    router.replace(ROUTE_CONFIG.ROOT_ROUTE);
  } catch (error) {
    console.error('[goHome] Could not go home:', error);
  }
}
