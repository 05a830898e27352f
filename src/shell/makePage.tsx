import { useFocusEffect, useIsFocused, useLocalSearchParams, useRoute } from 'expo-router';
import { type ComponentType, memo, useCallback, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ThemeProvider } from 'react-native-paper';
import { getTrackRoutePath, TrackPathRootProvider } from '@/platform/analytics/trackPath';
import { LoginRoutePolicy, resolveLoginRoutePolicy } from '@/platform/session/loginRoutePolicy';
import { useCurrentUser, useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { ColorTone } from '@/shared/color-tone';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { useLastFocusedValue } from '@/ui/hooks/useLastFocusedValue';
import { useOmittedInsetMargin } from '@/ui/keyboard/keyboard';
import { CommonRefreshControl } from '@/ui/list/CommonRefreshControl';
import { FORCE_RELOAD_KEY } from '@/ui/navigation/forceReload';
import { resolveRouteScreenChrome } from '@/ui/navigation/routeLookups';
import { TABS_SCREEN_CONFIGS } from '@/ui/navigation/routeTable';
import { useMakePageBottomInset } from '@/ui/navigation/tabBarHooks';
import { useHrefRoute } from '@/ui/navigation/useHrefRoute';
import { PageShield } from '@/ui/overlays/PageShield';
import { CURRENT_THEME, DARK_THEME } from '@/ui/theme/theme';
import { ErrorBoundary } from './ErrorBoundary';
import { useKeptFocus } from './useKeptFocus';

export type MakePageOptions = {
  /** Unmounts the screen while its page isn't focused. */
  unmountOnBlur?: boolean;
  /** Lets the user restart the screen by pulling the page down. */
  enablePullRefresh?: boolean;
};

/** Wraps a screen in the services that every page has. Route files export the result. */
export function makePage<SearchParams extends object>(
  Screen: ComponentType<{ searchParams: SearchParams }>,
  { unmountOnBlur = false, enablePullRefresh = false }: MakePageOptions = {},
) {
  // Memoized, because every navigation re-renders all open pages.
  const PageScreen = memo(Screen);
  return function Page(props: object) {
    const isFocused = useIsFocused();
    const isHiddenForLogin = useIsHiddenForLogin() && isFocused;
    const routeName = useRoute().name;
    const trackPath = getTrackRoutePath(routeName);
    const isDark = resolveRouteScreenChrome(`/${routeName}`).statusBarStyle === ColorTone.Light;
    const { forceReload, searchParams } = usePageParams<SearchParams>();
    const [refreshCount, setRefreshCount] = useState(0);
    const pageKey = usePageKey(refreshCount, forceReload);
    const [isMounted, setIsMounted] = useState(true);

    // A page that isn't focused keeps its padding, so that its scroll position stays the same.
    const inset = useLastFocusedValue(useMakePageBottomInset(TABS_SCREEN_CONFIGS));
    const padding = inset > 0 && { paddingBottom: inset };
    const margin = useOmittedInsetMargin();
    const focusProps = useKeptFocus(isFocused);

    useFocusEffect(
      useCallback(() => {
        setIsMounted(true);
        if (!unmountOnBlur) return;
        return () => {
          console.debug(`[makePage] ${Screen.displayName ?? Screen.name} 失焦卸载`);
          setIsMounted(false);
        };
      }, []),
    );

    if (!isMounted || isHiddenForLogin) return null;
    const screen = (
      <TrackPathRootProvider name={trackPath}>
        <ErrorBoundary key={pageKey}>
          <PageScreen {...props} searchParams={searchParams} />
        </ErrorBoundary>
      </TrackPathRootProvider>
    );
    const page = enablePullRefresh ? (
      <ScrollViewExt
        {...focusProps}
        style={[styles.page, margin]}
        contentContainerStyle={[styles.scrolled, padding]}
        refreshControl={
          <CommonRefreshControl onRefresh={() => setRefreshCount((count) => count + 1)} />
        }
      >
        {screen}
      </ScrollViewExt>
    ) : (
      <View {...focusProps} style={[styles.page, padding, margin]}>
        {screen}
      </View>
    );
    return (
      <ThemeProvider theme={isDark ? DARK_THEME : CURRENT_THEME}>
        {page}
        {/* After a double tap on "back", for example, the second tap would hit this page. */}
        {isFocused && <PageShield />}
      </ThemeProvider>
    );
  };
}

function useIsHiddenForLogin(): boolean {
  const isAuthenticated = useGlobalAuthStore((state) => state.isAuthenticated);
  const policy = resolveLoginRoutePolicy(useHrefRoute());
  return !isAuthenticated && policy === LoginRoutePolicy.RequireLogin;
}

function usePageParams<SearchParams extends object>() {
  const { [FORCE_RELOAD_KEY]: forceReload, ...params } = useLocalSearchParams();
  // An address may repeat a parameter, but screens expect one value.
  const text = JSON.stringify(params, (_, value) => (Array.isArray(value) ? value[0] : value));
  // The router returns a new object at each render. Screens get the same one until a value changes.
  const searchParams = useMemo(() => JSON.parse(text) as SearchParams, [text]);
  return { forceReload, searchParams };
}

/** Returns the screen's key. A new key restarts the screen. */
function usePageKey(refreshCount: number, forceReload: string | string[] | undefined): string {
  const userId = useCurrentUser()?.user_id;
  const key = [
    `AUTH_USER=${userId ?? 'EMPTY'}`,
    `REFRESH_CONTROL=${refreshCount}`,
    `${FORCE_RELOAD_KEY}=${forceReload || 'EMPTY'}`,
  ].join('|');
  useEffect(() => console.debug(`====[makePage]页面强制渲染key改变为: ${key}`), [key]);
  return key;
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  // Lets a short screen fill the page.
  scrolled: { flexGrow: 1 },
});
