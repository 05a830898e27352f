export const ROUTE_CONFIG = {
  ROOT_ROUTE: '/',
  /** The signed-in home. */
  DEFAULT_AUTHENTICATED_URL: '/(tabs)/discovery',
  DEFAULT_UNAUTHENTICATED_URL: '/(tabs)/discovery',
  HIDDEN_STATUS_BAR_ROUTES: ['/enter-mind', '/focus-matter', '/start-divination'],
} as const;

export const USER_MOMENTS_ROUTES = { stack: '/user-moments' } as const;
