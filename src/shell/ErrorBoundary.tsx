import { Component, type ErrorInfo, type ReactNode } from 'react';
import {
  isWebChunkLoadError,
  reloadWebApp,
  reloadWebAppToRoot,
} from '@/features/updates/dialogs/promptReload';
import { reportDrawingError } from '@/platform/crash/reportDrawingError';
import { BrokenPage, goHome } from './BrokenPage';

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
    goHome();
  };

  override render() {
    const { hasError, error, errorInfo } = this.state;
    if (!hasError || !error) return this.props.children;
    if (this.isLeftToRouter()) throw error;
    if (this.props.fallback) return this.props.fallback(error, this.retry);
    return (
      <BrokenPage
        error={error}
        componentStack={errorInfo?.componentStack}
        onRetry={this.retry}
        onHome={this.goHome}
      />
    );
  }
}
