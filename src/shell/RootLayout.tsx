import { QueryClientProvider } from '@tanstack/react-query';
import { DefaultTheme, ThemeProvider, usePathname } from 'expo-router';
import Head from 'expo-router/head';
import { preventAutoHideAsync } from 'expo-splash-screen';
import { StyleSheet } from 'react-native';
import { PaperProvider } from 'react-native-paper';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { KeyboardProvider } from '@/ui/keyboard/keyboard';
import '@/features/media/picker/connectAvatarPicker';
import { useSystemNotificationHint } from '@/features/notifications/hint/useSystemNotificationHint';
import { useNotificationDeepLink } from '@/features/notifications/listeners/useNotificationDeepLink';
import { usePushNotificationOpen } from '@/features/notifications/listeners/usePushNotificationOpen';
import { initDataTracker } from '@/platform/analytics/initDataTracker';
import { TrackPathRootProvider } from '@/platform/analytics/trackPath';
import { useInitializeDataTracker } from '@/platform/analytics/useInitializeDataTracker';
import { initialize as initializeCrashReporting, wrap } from '@/platform/crash/crashReporting';
import { queryClient } from '@/platform/server/queryClient';
import { useAuthBootstrapGate } from '@/platform/session/useAuthBootstrapGate';
import { fetchOtaUpdate } from '@/platform/updates/ota';
import { sharedConfig } from '@/shared/config/settings';
import { SystemBars } from '@/ui/chrome/SystemBars';
import { loadIconFonts } from '@/ui/controls/Icon';
import { TABS_SCREEN_CONFIGS } from '@/ui/navigation/routeTable';
import { useAppStore } from '@/ui/navigation/useAppStore';
import { useRouteStatusBar } from '@/ui/navigation/useRouteStatusBar';
import { installBackKey } from '@/ui/overlays/installBackKey';
import { recordTouch } from '@/ui/overlays/PageShield';
import { recordPressedView } from '@/ui/overlays/recordPressedView';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { AuthProvider } from './AuthProvider';
import { ErrorBoundary } from './ErrorBoundary';
import { GestureRoot } from './GestureRoot';
import { GlobalErrorHandler } from './GlobalErrorHandler';
import { LateHosts } from './LateHosts';
import { RouteScreen } from './RouteScreen';

// `useAuthBootstrapGate` hides the splash screen.
void preventAutoHideAsync();
initializeCrashReporting();
GlobalErrorHandler.initialize();
initDataTracker();
loadIconFonts();
installBackKey();

export const RootLayout = wrap(function RootLayout() {
  const isStatusBarHidden = useAppStore((state) => state.isStatusBarHidden);
  const pathname = usePathname();
  const { statusBarStyle, pageBackgroundColor, routeChrome } = useRouteStatusBar();
  const documentTitle = [routeChrome.pageTitle, sharedConfig.appTitle].filter(Boolean).join(' · ');
  useInitializeDataTracker();
  useSystemNotificationHint(pathname);
  useNotificationDeepLink();
  usePushNotificationOpen(pathname);
  const bootstrapGate = useAuthBootstrapGate();
  const isStarting = bootstrapGate.phase === 'loading';
  // Transparent during the start, because a browser shows the launch image behind the app.
  const backgroundColor = isStarting ? 'transparent' : pageBackgroundColor;

  return (
    <SafeAreaProvider>
      <Head>
        <title>{documentTitle}</title>
      </Head>
      <QueryClientProvider client={queryClient}>
        {/* Looks for an update that repairs the app, because the error page replaces `VersionCheck`. */}
        <ErrorBoundary onError={() => void fetchOtaUpdate()}>
          <KeyboardProvider>
            <PaperProvider theme={CURRENT_THEME}>
              <GestureRoot
                onClickCapture={recordPressedView}
                onStartShouldSetResponderCapture={recordTouch}
                style={[styles.root, { backgroundColor }]}
              >
                <ThemeProvider value={NAVIGATION_THEME}>
                  <AuthProvider bootstrapGate={bootstrapGate}>
                    <SystemBars tone={statusBarStyle} isStatusBarHidden={isStatusBarHidden} />
                    <RouteScreen screenConfigs={TABS_SCREEN_CONFIGS} />
                  </AuthProvider>
                </ThemeProvider>
                {/* Excludes the pages. They have their own path (`makePage`), but React would still
                    re-render their tracked controls whenever this one changes. */}
                <TrackPathRootProvider name={pathname}>
                  <LateHosts isPageShown={!isStarting} />
                </TrackPathRootProvider>
              </GestureRoot>
            </PaperProvider>
          </KeyboardProvider>
        </ErrorBoundary>
      </QueryClientProvider>
    </SafeAreaProvider>
  );
});

const NAVIGATION_THEME = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, background: CURRENT_THEME.colors.background },
};

const styles = StyleSheet.create({ root: { flex: 1 } });
