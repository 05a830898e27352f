import { useEffect, useMemo } from 'react';
import { StatusBar } from 'react-native';
import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';
import { resolveRouteScreenChrome } from './routeLookups';
import { useAppStore } from './useAppStore';
import { useHrefRoute } from './useHrefRoute';

/** Applies the status bar settings of the current route. */
export function useRouteStatusBar() {
  const route = useHrefRoute();
  const routeChrome = useMemo(() => resolveRouteScreenChrome(route), [route]);
  const { statusBarStyle, pageBackgroundColor } = routeChrome;

  useEffect(() => {
    const hidden = ROUTE_CONFIG.HIDDEN_STATUS_BAR_ROUTES.some(
      (hidingRoute) => hidingRoute === route,
    );
    useAppStore.getState().setIsStatusBarHidden(hidden);
    StatusBar.setBarStyle(`${statusBarStyle}-content`);
    console.debug('[StatusBar]', { route, hidden, statusBarStyle });
  }, [route, statusBarStyle]);

  return { statusBarStyle, pageBackgroundColor, routeChrome };
}
