import { type Href, router } from 'expo-router';
import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';

export function routerBackOrReplace({
  fallbackRoute = ROUTE_CONFIG.DEFAULT_AUTHENTICATED_URL,
}: {
  fallbackRoute?: Href;
} = {}): void {
  if (router.canGoBack()) router.back();
  else router.replace(fallbackRoute);
}
