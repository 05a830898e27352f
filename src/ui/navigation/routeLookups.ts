import { ColorTone } from '@/shared/color-tone';
import { trimText } from '@/shared/util/text';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { type RouteScreenConfig, TABS_SCREEN_CONFIGS } from './routeTable';

export function routeToScreenName(route: string): string {
  return route.split('/')[1] ?? '';
}

export function getTabsActiveSegment(route: string): string | undefined {
  const [group, tab] = route.split('/').filter(Boolean);
  return group === '(tabs)' ? tab : undefined;
}

export function resolveRouteConfigName(route: string): string {
  return getTabsActiveSegment(route) ?? routeToScreenName(route);
}

export function findRouteScreenConfig(
  route: string,
  configs: RouteScreenConfig[],
): RouteScreenConfig | undefined {
  const name = resolveRouteConfigName(route);
  return name ? configs.find((config) => config.name === name) : undefined;
}

export type RouteScreenChrome = {
  statusBarStyle: ColorTone;
  pageBackgroundColor: string;
  pageTitle: string | undefined;
};

export function resolveRouteScreenChrome(route: string): RouteScreenChrome {
  const config = findRouteScreenConfig(route, TABS_SCREEN_CONFIGS);
  const isFirstPage = route === `/${config?.name}`;
  const contentStyle = config?.options?.contentStyle;
  const background =
    contentStyle && typeof contentStyle === 'object' && 'backgroundColor' in contentStyle
      ? contentStyle.backgroundColor
      : undefined;
  return {
    statusBarStyle:
      (isFirstPage && config?.firstPageStatusBarStyle) || config?.statusBarStyle || ColorTone.Dark,
    pageBackgroundColor:
      typeof background === 'string' ? background : CURRENT_THEME.colors.background,
    pageTitle:
      trimText(config?.options?.title) || trimText(config?.customTabBar?.title) || undefined,
  };
}
