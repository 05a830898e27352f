import { router } from 'expo-router';
import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';

const HOME_PATH = ROUTE_CONFIG.DEFAULT_AUTHENTICATED_URL.replace('/(tabs)', '');

/** Leaves a broken page for the home page, or for another one if the home page is broken. */
export function goHome(brokenPath?: string): void {
  const isHomeBroken = brokenPath === '/' || brokenPath === HOME_PATH;
  const { isAuthenticated } = useGlobalAuthStore.getState();
  const nextHome = isAuthenticated ? '/(tabs)/user-center' : '/user-moments'; // open to guests
  try {
    router.replace(isHomeBroken ? nextHome : ROUTE_CONFIG.ROOT_ROUTE);
  } catch (error) {
    console.error('[goHome] Could not go home:', error);
  }
}
