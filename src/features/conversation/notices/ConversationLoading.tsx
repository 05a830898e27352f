import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';
import { HeaderBackButton } from '@/ui/chrome/HeaderBackButton';
import { PageLoading } from '@/ui/chrome/PageLoading';
import { LoadFailure } from '@/ui/display/LoadFailure';
import type { useConversationSession } from '../sync/useConversationSession';

type ConversationLoadingProps = {
  session: Pick<
    ReturnType<typeof useConversationSession>,
    'sessionInfo' | 'loading' | 'error' | 'refresh' | 'hasFailed' | 'retryLoading'
  >;
  /** Shown unless the server returns a reason, for example that the session was deleted. */
  failureText: string;
  backButtonColor?: string;
  /** The height of the status bar, for a page that extends behind it. */
  topInset?: number;
};

/** Replaces a conversation that is loading or has failed to load. */
export function ConversationLoading({
  session: { sessionInfo, loading, error, refresh, hasFailed, retryLoading },
  failureText,
  backButtonColor,
  topInset = 0,
}: ConversationLoadingProps) {
  // If the session info is known from an earlier visit, an error while refreshing it is ignored.
  const isLoading = loading || !(hasFailed || (error && !sessionInfo));
  if (isLoading) {
    return <PageLoading backButtonColor={backButtonColor} backButtonTopInset={topInset} />;
  }
  const retry = () => {
    void refresh();
    retryLoading();
  };
  return (
    <View style={styles.page}>
      <LoadFailure
        text={failureText}
        error={error}
        onRetry={retry}
        extraActions={[
          {
            label: '回首页',
            // Closes only the pages above the nearest tabs. Below them, an unfinished post may be open.
            onPress: () => router.dismissTo(ROUTE_CONFIG.DEFAULT_AUTHENTICATED_URL),
          },
        ]}
      />
      <HeaderBackButton
        color={backButtonColor}
        containerStyle={[styles.back, { top: topInset + 4 }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  back: { position: 'absolute', left: 4 },
});
