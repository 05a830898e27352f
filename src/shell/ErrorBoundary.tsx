import { Component, type ErrorInfo, type ReactNode } from 'react';
import { isWebChunkLoadError } from '@/features/updates/dialogs/promptReload';
import { reportDrawingError } from '@/platform/crash/reportDrawingError';
import { BrokenPage } from './BrokenPage';

type ErrorBoundaryProps = {
  children: ReactNode;
  fallback?: (error: Error, retry: () => void) => ReactNode;
  onError?: (error: Error, errorInfo: ErrorInfo) => void;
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
    if (!isWebChunkLoadError(error)) reportDrawingError(error, errorInfo);
    this.props.onError?.(error, errorInfo);
  }

  private readonly retry = () => this.setState(UNHARMED);

  override render() {
    const { hasError, error, errorInfo } = this.state;
    if (!hasError || !error) return this.props.children;
    if (this.props.fallback) return this.props.fallback(error, this.retry);
    return (
      <BrokenPage error={error} componentStack={errorInfo?.componentStack} onRetry={this.retry} />
    );
  }
}
