import { Component, type ErrorInfo, type ReactNode } from 'react';
import { reportRenderError } from '@/platform/crash/reportRenderError';

/**
 * A host is removed after this many failures. A host that fails even without an open overlay would
 * otherwise fail forever.
 */
const MAX_FAILURES = 20;

type HostBoundaryProps = {
  /** Closes the open overlay. */
  dismiss?: () => void;
  children: ReactNode;
};

/** Closes an overlay that failed to render. Its host can then show the next overlay. */
export class HostBoundary extends Component<HostBoundaryProps> {
  override state = { isDown: false, failures: 0 };

  static getDerivedStateFromError() {
    return { isDown: true };
  }

  override componentDidCatch(error: Error, errorInfo: ErrorInfo): void {
    reportRenderError(error, errorInfo);
    this.props.dismiss?.();
    const failures = this.state.failures + 1;
    this.setState({ failures, isDown: failures >= MAX_FAILURES });
  }

  override render() {
    return this.state.isDown ? null : this.props.children;
  }
}
