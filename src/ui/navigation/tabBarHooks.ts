import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardState } from '@/ui/keyboard/keyboard';
import { findRouteScreenConfig, resolveRouteConfigName, routeToScreenName } from './routeLookups';
import type { RouteScreenConfig } from './routeTable';
import { getTabBarBottomPadding, getTabBarHeights, TabBarSkin } from './tabBarGeometry';
import { useHrefRoute } from './useHrefRoute';

export function useMakeTabBarVisible(configs: RouteScreenConfig[]): boolean {
  const name = routeToScreenName(useHrefRoute());
  return configs.some((config) => config.name === name && config.showTabBar === true);
}

export function findActiveTabName(route: string, items: RouteScreenConfig[]): string {
  const name = resolveRouteConfigName(route);
  return (items.find((item) => item.name === name) ?? items[0])?.name ?? '';
}

export function useActiveTabName(items: RouteScreenConfig[]): string {
  return findActiveTabName(useHrefRoute(), items);
}

export function useTabBarSkin(configs: RouteScreenConfig[]): TabBarSkin {
  return findRouteScreenConfig(useHrefRoute(), configs)?.tabBarSkin ?? TabBarSkin.Default;
}

export function useRemainSafeArea(configs: RouteScreenConfig[]): boolean {
  return findRouteScreenConfig(useHrefRoute(), configs)?.remainSafeArea ?? true;
}

export function useTabBarHeight(configs: RouteScreenConfig[]): number {
  const { bottom } = useSafeAreaInsets();
  const visible = useMakeTabBarVisible(configs);
  const skin = useTabBarSkin(configs);
  return visible ? getTabBarHeights(skin).TOTAL_HEIGHT + getTabBarBottomPadding(bottom) : 0;
}

/** Returns the padding that `makePage` adds below a screen for the tab bar or the system's bar. */
export function useMakePageBottomInset(configs: RouteScreenConfig[]): number {
  const isKeyboardBelow = useKeyboardState((state) => state.height > 0);
  const { bottom } = useSafeAreaInsets();
  const remainSafeArea = useRemainSafeArea(configs);
  const skin = useTabBarSkin(configs);
  const tabBarHeight = useTabBarHeight(configs);
  if (isKeyboardBelow || !remainSafeArea || skin === TabBarSkin.Immersive) return 0;
  return tabBarHeight || getTabBarBottomPadding(bottom);
}
