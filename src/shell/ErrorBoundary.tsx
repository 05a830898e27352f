import { router } from 'expo-router';
import { Component, type ErrorInfo, type ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import {
  isWebChunkLoadError,
  reloadWebApp,
  reloadWebAppToRoot,
} from '@/features/updates/dialogs/promptReload';
import { reportDrawingError } from '@/platform/crash/reportDrawingError';
import { env } from '@/platform/env/env';
import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { FailurePage } from './FailurePage';

type ErrorBoundaryProps = {
  children: ReactNode;
  /** Draws the page shown in place of the children. */
  fallback?: (error: Error, retry: () => void) => ReactNode;
  onError?: (error: Error, errorInfo: ErrorInfo) => void;
  /** Around one screen, where the router tells of scripts that a deployment took away. */
  isInPage?: boolean;
};

type ErrorBoundaryState = { hasError: boolean; error: Error | null; errorInfo: ErrorInfo | null };

const UNHARMED: ErrorBoundaryState = { hasError: false, error: null, errorInfo: null };

export class ErrorBoundary extends Component<ErrorBoundaryProps, ErrorBoundaryState> {
  override state = UNHARMED;

  static getDerivedStateFromError(error: Error): Partial<ErrorBoundaryState> {
    return { hasError: true, error };
  }

  override componentDidCatch(error: Error, errorInfo: ErrorInfo): void {
    this.setState({ errorInfo });
    if (!this.isLeftToRouter()) reportDrawingError(error, errorInfo);
    this.props.onError?.(error, errorInfo);
  }

  /** What the newest deployment took away comes back only with the whole page. */
  private readonly isOutdated = () =>
    this.state.error !== null && isWebChunkLoadError(this.state.error);

  private readonly isLeftToRouter = () => Boolean(this.props.isInPage && this.isOutdated());

  private readonly retry = () => {
    if (this.isOutdated()) reloadWebApp();
    else this.setState(UNHARMED);
  };

  private readonly goHome = () => {
    if (this.isOutdated()) {
      reloadWebAppToRoot();
      return;
    }
    this.setState(UNHARMED);
    try {
      router.replace(ROUTE_CONFIG.ROOT_ROUTE);
    } catch (error) {
      console.error('[ErrorBoundary] Could not go home:', error);
    }
  };

  override render() {
    const { hasError, error, errorInfo } = this.state;
    if (!hasError || !error) return this.props.children;
    if (this.isLeftToRouter()) throw error;
    if (this.props.fallback) return this.props.fallback(error, this.retry);
    return (
      <FailurePage
        title="糟糕！出错了"
        message="抱歉给您带来不便，请重试或联系工作人员。"
        actions={[
          { label: '重试', onPress: this.retry },
          { label: '返回首页', onPress: this.goHome },
        ]}
      >
        <ScrollViewExt style={styles.details} contentContainerStyle={styles.detailsContent}>
          <Text style={styles.detailsTitle}>错误详情：</Text>
          <Text style={styles.detailsText}>{error.message || String(error)}</Text>
          {env.IS_DEBUG && <Text style={styles.detailsText}>{errorInfo?.componentStack}</Text>}
        </ScrollViewExt>
      </FailurePage>
    );
  }
}

const styles = StyleSheet.create({
  details: {
    flexGrow: 0,
    alignSelf: 'stretch',
    maxHeight: 200,
    borderRadius: 8,
    backgroundColor: 'rgba(255, 255, 255, 0.08)',
  },
  detailsContent: { gap: 6, padding: 12 },
  detailsTitle: { fontSize: 13, fontWeight: '600', color: '#e2e8f0' },
  detailsText: { fontSize: 13, lineHeight: 19, color: '#94a3b8' },
});
