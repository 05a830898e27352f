import { useSegments } from 'expo-router';
import type { PageRoute } from '@/platform/navigation/routeConfig';

export function useHrefRoute(): PageRoute {
  return `/${useSegments().join('/')}` as PageRoute;
}
