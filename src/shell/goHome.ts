import { router } from 'expo-router';
import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';

const HOME_PATH = ROUTE_CONFIG.DEFAULT_AUTHENTICATED_URL.replace('/(tabs)', '');

/** Opens the home page, or another page if the home page is the broken one. */
export function goHome(brokenPath?: string): void {
  const isHomeBroken = brokenPath === '/' || brokenPath === HOME_PATH;
  const { isAuthenticated } = useGlobalAuthStore.getState();
  // Guests can't open the user center.
  const fallbackPage = isAuthenticated ? '/(tabs)/user-center' : '/user-moments';
  try {
    router.replace(isHomeBroken ? fallbackPage : ROUTE_CONFIG.ROOT_ROUTE);
  } catch (error) {
    console.error('[goHome] Could not go home:', error);
  }
}
