import { router, useGlobalSearchParams } from 'expo-router';
import { type ReactNode, useEffect } from 'react';
import { useTrackIdentify } from '@/platform/analytics/useTrackIdentify';
import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';
import { usePushTokenRegistration } from '@/platform/push/usePushTokenRegistration';
import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import {
  buildReturnHref,
  LoginRoutePolicy,
  resolveLoginRoutePolicy,
} from '@/platform/session/loginRoutePolicy';
import type { useAuthBootstrapGate } from '@/platform/session/useAuthBootstrapGate';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { useHrefRoute } from '@/ui/navigation/useHrefRoute';
import { AuthBootstrapError } from './AuthBootstrapError';
import { LoadingSplash } from './LoadingSplash';
import { useRecordUserActive } from './useRecordUserActive';

type AuthProviderProps = {
  bootstrapGate: ReturnType<typeof useAuthBootstrapGate>;
  children: ReactNode;
};

/**
 * Shows the app once the session is known. If the page requires a signed-in user, guests are sent
 * to the sign-in page.
 */
export function AuthProvider({ bootstrapGate, children }: AuthProviderProps) {
  const isAuthenticated = useGlobalAuthStore((state) => state.isAuthenticated);
  const userId = useGlobalAuthStore((state) => state.authData?.user.user_id);
  const { phase, error, retry, enterLogin } = bootstrapGate;
  usePushTokenRegistration();
  useRecordUserActive();
  useTrackIdentify(userId);

  const route = useHrefRoute();
  const returnHref = buildReturnHref(route, useGlobalSearchParams());

  useEffect(() => {
    LoginGate.syncCurrentHref(returnHref);
    if (phase !== 'ready') return;
    if (route === ROUTE_CONFIG.ROOT_ROUTE) {
      router.replace(ROUTE_CONFIG.DEFAULT_AUTHENTICATED_URL);
    } else if (
      !isAuthenticated &&
      resolveLoginRoutePolicy(route) === LoginRoutePolicy.RequireLogin
    ) {
      LoginGate.ensure({ entry: LoginGateEntry.RouteGuard, onSuccess: returnHref });
    }
  }, [isAuthenticated, phase, route, JSON.stringify(returnHref)]);

  if (phase === 'loading') return <LoadingSplash />;
  if (phase === 'error') {
    return <AuthBootstrapError message={error ?? ''} onRetry={retry} onEnterLogin={enterLogin} />;
  }
  return children;
}
