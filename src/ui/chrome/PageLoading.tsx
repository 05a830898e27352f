import { router } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { EmptyState } from '@/ui/display/EmptyState';
import { useIsLate } from '@/ui/hooks/useIsLate';
import { useTheme } from '@/ui/theme/useTheme';
import { HeaderBackButton } from './HeaderBackButton';
import { routerBackOrReplace } from './routerBackOrReplace';
import { SCREEN_SIZE } from './screenSize';

type PageLoadingProps = {
  loading?: boolean;
  error?: string | null;
  /** Adds a retry button to the error. */
  onRetry?: () => unknown;
  loadingTip?: string;
  containerHeight?: number;
  showBackButton?: boolean;
  backButtonColor?: string;
  /** The height of the status bar, for a page that extends behind it. */
  backButtonTopInset?: number;
  onBackPress?: () => void;
};

const LEAVE_ACTIONS = [
  { label: '回首页', onPress: () => router.replace(ROUTE_CONFIG.DEFAULT_AUTHENTICATED_URL) },
  { label: '返回上一页', onPress: () => routerBackOrReplace() },
];

/** Replaces a page's content while it loads or after loading has failed. */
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
  const { colors } = useTheme();
  const failure = loading ? null : error;
  const isLate = useIsLate(!failure);
  const retry = { label: '重新加载', onPress: () => void onRetry?.() };
  return (
    <View
      style={[
        styles.area,
        failure ? { flexGrow: 1, minHeight: containerHeight } : { height: containerHeight },
      ]}
    >
      {failure ? (
        <EmptyState
          icon="alert-circle-outline"
          text={failure}
          actions={onRetry ? [retry, ...LEAVE_ACTIONS] : LEAVE_ACTIONS}
        />
      ) : (
        <>
          <ActivityIndicatorExt size="large" animating={isLate} />
          {loadingTip && (
            <Text
              style={[styles.tip, { color: colors.textSecondaryOnLight }, !isLate && styles.hidden]}
            >
              {loadingTip}
            </Text>
          )}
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
  tip: { fontSize: 15, lineHeight: 22, textAlign: 'center' },
  hidden: { opacity: 0 },
  back: { position: 'absolute', left: 4 },
});
