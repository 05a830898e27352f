import type { Href } from 'expo-router';
import type { PageRoute } from '@/platform/navigation/routeConfig';
import type { ValueOf } from '@/shared/util/types';

export const LoginRoutePolicy = {
  Guest: 'guest',
  RequireLogin: 'require_login',
  AuthFlow: 'auth_flow',
} as const;
export type LoginRoutePolicy = ValueOf<typeof LoginRoutePolicy>;

const AUTH_FLOW_PATHS: readonly string[] = [
  '/welcome',
  '/phone-login',
  '/login',
  '/forgot-password',
  '/set-password',
] satisfies PageRoute[];

const REQUIRE_LOGIN_PATHS: readonly string[] = [
  '/(tabs)/messages',
  '/(tabs)/user-center',
  '/account-setting',
  '/edit-profile',
  '/energy-records',
  '/user-earnings',
  '/user-earnings-withdraw',
  '/user-task-submit',
  '/invite-friends',
  '/notifications',
  '/my-block-list',
  '/confess-list',
  '/confess',
  '/skit',
  '/skit-select-character',
  '/character-create',
  '/skit-create-step2',
  '/skit-create-step3',
  '/creation-auto-generate',
  '/creation-asset-library',
  '/creation-portrait',
  '/creation-avatar-crop',
  '/creation-standing-crop',
  '/voice-material-create',
  '/divination-history',
  '/meditation-history',
] satisfies PageRoute[];

/** Expects a path with its route groups, such as "/(tabs)/messages". */
export function resolveLoginRoutePolicy(path: string): LoginRoutePolicy {
  if (AUTH_FLOW_PATHS.includes(path) || path.startsWith('/(regist)/')) {
    return LoginRoutePolicy.AuthFlow;
  }
  if (REQUIRE_LOGIN_PATHS.includes(path) || path.startsWith('/mini-phone/apps/minichat')) {
    return LoginRoutePolicy.RequireLogin;
  }
  return LoginRoutePolicy.Guest;
}

export function hrefToPathname(href: Href): string {
  return typeof href === 'string' ? href.replace(/[?#].*$/s, '') : href.pathname;
}

type RouteParams = Record<string, string | string[] | undefined>;

/** Returns the address that leads back to a page, with at most one value per parameter. */
export function buildReturnHref(pathname: PageRoute, params: RouteParams): Href {
  const entries = Object.entries(params).flatMap(([name, value]) => {
    const [text] = [value].flat();
    return text ? [[name, text]] : [];
  });
  return entries.length > 0 ? { pathname, params: Object.fromEntries(entries) } : pathname;
}
