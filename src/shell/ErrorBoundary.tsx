import { Component, type ErrorInfo, type ReactNode } from 'react';
import { isWebChunkLoadError } from '@/features/updates/dialogs/promptReload';
import { reportRenderError } from '@/platform/crash/reportRenderError';
import { BrokenPage } from './BrokenPage';

type ErrorBoundaryProps = {
  children: ReactNode;
  fallback?: (error: Error, retry: () => void) => ReactNode;
  onError?: (error: Error, errorInfo: ErrorInfo) => void;
};

type ErrorBoundaryState = { hasError: boolean; error: Error | null; errorInfo: ErrorInfo | null };

const NO_ERROR: ErrorBoundaryState = { hasError: false, error: null, errorInfo: null };

export class ErrorBoundary extends Component<ErrorBoundaryProps, ErrorBoundaryState> {
  override state = NO_ERROR;

  static getDerivedStateFromError(error: Error): Partial<ErrorBoundaryState> {
    return { hasError: true, error };
  }

  override componentDidCatch(error: Error, errorInfo: ErrorInfo): void {
    this.setState({ errorInfo });
    if (!isWebChunkLoadError(error)) reportRenderError(error, errorInfo);
    this.props.onError?.(error, errorInfo);
  }

  private readonly retry = () => this.setState(NO_ERROR);

  override render() {
    const { hasError, error, errorInfo } = this.state;
    if (!hasError || !error) return this.props.children;
    if (this.props.fallback) return this.props.fallback(error, this.retry);
    return (
      <BrokenPage error={error} componentStack={errorInfo?.componentStack} onRetry={this.retry} />
    );
  }
}
