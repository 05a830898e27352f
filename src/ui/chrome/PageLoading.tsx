import { router } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from 'react-native-paper';
import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { Icon } from '@/ui/controls/Icon';
import { useIsLate } from '@/ui/controls/useIsLate';
import { useTheme } from '@/ui/theme/useTheme';
import { HeaderBackButton } from './HeaderBackButton';
import { routerBackOrReplace } from './routerBackOrReplace';
import { SCREEN_SIZE } from './screenSize';

type PageLoadingProps = {
  loading?: boolean;
  error?: string | null;
  /** Given where another try may help. */
  onRetry?: () => unknown;
  loadingTip?: string;
  containerHeight?: number;
  showBackButton?: boolean;
  backButtonColor?: string;
  /** For pages drawn under the status bar. */
  backButtonTopInset?: number;
  onBackPress?: () => void;
};

const WAYS_AWAY = [
  {
    label: '回首页',
    mode: 'contained-tonal',
    go: () => router.replace(ROUTE_CONFIG.DEFAULT_AUTHENTICATED_URL),
  },
  { label: '返回上一页', mode: 'outlined', go: () => routerBackOrReplace() },
] as const;

/** Takes the place of a page's content while it loads or when it could not be loaded. */
export function PageLoading({
  loading,
  error,
  onRetry,
  loadingTip,
  containerHeight = SCREEN_SIZE().height / 2,
  showBackButton = true,
  backButtonColor,
  backButtonTopInset = 0,
  onBackPress,
}: PageLoadingProps) {
  const textStyle = [styles.text, { color: useTheme().colors.textSecondaryOnLight }];
  const hasFailed = Boolean(error) && !loading;
  const isLate = useIsLate(!hasFailed);
  const retry = { label: '重新加载', mode: 'contained', go: () => void onRetry?.() } as const;
  const waysOn = onRetry ? [retry, ...WAYS_AWAY] : WAYS_AWAY;
  return (
    <View
      style={[
        styles.area,
        hasFailed ? { flexGrow: 1, minHeight: containerHeight } : { height: containerHeight },
      ]}
    >
      {hasFailed ? (
        <>
          <View style={styles.error}>
            <Icon name="alert-circle-outline" size={24} color="#ef4444" />
            <Text style={[textStyle, styles.errorText]}>{error}</Text>
          </View>
          <View style={styles.actions}>
            {waysOn.map(({ label, mode, go }) => (
              <Button key={label} mode={mode} onPress={go} contentStyle={styles.action}>
                {label}
              </Button>
            ))}
          </View>
        </>
      ) : (
        <>
          <ActivityIndicatorExt size="large" animating={isLate} />
          {loadingTip && <Text style={[textStyle, !isLate && styles.hidden]}>{loadingTip}</Text>}
        </>
      )}
      {showBackButton && (
        <HeaderBackButton
          color={backButtonColor}
          onPress={onBackPress}
          containerStyle={[styles.back, { top: backButtonTopInset + 4 }]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { alignItems: 'center', justifyContent: 'center', gap: 16 },
  text: { fontSize: 15, lineHeight: 22, textAlign: 'center' },
  hidden: { opacity: 0 },
  error: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 24 },
  errorText: { flexShrink: 1, textAlign: 'left' },
  actions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: 12,
    // Together with the area's gap 8 below the text.
    marginTop: -8,
  },
  action: { height: 44 },
  back: { position: 'absolute', left: 4 },
});
