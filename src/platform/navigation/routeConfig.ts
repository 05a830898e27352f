import type { RoutePath } from 'expo-router';

type WithoutGroup<Path> = Path extends `/(${string})/${infer Rest}` ? `/${Rest}` : never;

/** A page's address, including its route group if it has one: "/(tabs)/messages". */
export type PageRoute = Exclude<RoutePath, WithoutGroup<RoutePath> | '/+not-found'>;

export const ROUTE_CONFIG = {
  ROOT_ROUTE: '/',
  DEFAULT_AUTHENTICATED_URL: '/(tabs)/discovery',
  DEFAULT_UNAUTHENTICATED_URL: '/(tabs)/discovery',
  HIDDEN_STATUS_BAR_ROUTES: ['/enter-mind', '/focus-matter', '/start-divination'],
} as const satisfies Record<string, PageRoute | readonly PageRoute[]>;

export const USER_MOMENTS_ROUTES = { stack: '/user-moments' } as const satisfies Record<
  string,
  PageRoute
>;
