import { useFocusEffect, useIsFocused, useLocalSearchParams, useRoute } from 'expo-router';
import { type ComponentType, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ThemeProvider } from 'react-native-paper';
import { getTrackRoutePath, TrackPathRootProvider } from '@/platform/analytics/trackPath';
import { LoginRoutePolicy, resolveLoginRoutePolicy } from '@/platform/session/loginRoutePolicy';
import { useCurrentUser, useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { ColorTone } from '@/shared/color-tone';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { CommonRefreshControl } from '@/ui/list/CommonRefreshControl';
import { FORCE_RELOAD_KEY } from '@/ui/navigation/forceReload';
import { resolveRouteScreenChrome } from '@/ui/navigation/routeLookups';
import { TABS_SCREEN_CONFIGS } from '@/ui/navigation/routeTable';
import { useMakePageBottomInset } from '@/ui/navigation/tabBarHooks';
import { useHrefRoute } from '@/ui/navigation/useHrefRoute';
import { CURRENT_THEME, DARK_THEME } from '@/ui/theme/theme';
import { ErrorBoundary } from './ErrorBoundary';
import { useKeptFocus } from './useKeptFocus';

export type MakePageOptions = {
  /** Remove the screen while its page is not in front. */
  unmountOnBlur?: boolean;
  /** Pulling the page down starts its screen afresh. */
  enablePullRefresh?: boolean;
};

/** What a route file exports: the screen with the services that every page has. */
export function makePage<SearchParams extends object>(
  Screen: ComponentType<{ searchParams: SearchParams }>,
  { unmountOnBlur = false, enablePullRefresh = false }: MakePageOptions = {},
) {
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

    // A page further down the stack keeps the padding, and with it the place it was scrolled to.
    const currentInset = useMakePageBottomInset(TABS_SCREEN_CONFIGS);
    const inset = useRef(currentInset);
    if (isFocused) inset.current = currentInset;
    const padding = inset.current > 0 && { paddingBottom: inset.current };
    const keptFocus = useKeptFocus(isFocused);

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
          <Screen {...props} searchParams={searchParams} />
        </ErrorBoundary>
      </TrackPathRootProvider>
    );
    const page = enablePullRefresh ? (
      <ScrollViewExt
        {...keptFocus}
        style={styles.page}
        contentContainerStyle={[styles.scrolled, padding]}
        refreshControl={
          <CommonRefreshControl onRefresh={() => setRefreshCount((count) => count + 1)} />
        }
      >
        {screen}
      </ScrollViewExt>
    ) : (
      <View {...keptFocus} style={[styles.page, padding]}>
        {screen}
      </View>
    );
    return <ThemeProvider theme={isDark ? DARK_THEME : CURRENT_THEME}>{page}</ThemeProvider>;
  };
}

function useIsHiddenForLogin(): boolean {
  const isAuthenticated = useGlobalAuthStore((state) => state.isAuthenticated);
  const policy = resolveLoginRoutePolicy(useHrefRoute());
  return !isAuthenticated && policy === LoginRoutePolicy.RequireLogin;
}

function usePageParams<SearchParams extends object>() {
  const { [FORCE_RELOAD_KEY]: forceReload, ...params } = useLocalSearchParams();
  // An address may name a parameter twice; screens know one value of each.
  const text = JSON.stringify(params, (_, value) => (Array.isArray(value) ? value[0] : value));
  // The router gives a new record at each call; screens may rely on the identity.
  const searchParams = useMemo(() => JSON.parse(text) as SearchParams, [text]);
  return { forceReload, searchParams };
}

/** Names the screen instance: a new key starts it afresh. */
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
  // A short screen can still fill the page.
  scrolled: { flexGrow: 1 },
});
