import { Component, type ErrorInfo, type ReactNode } from 'react';
import { reportDrawingError } from '@/platform/crash/reportDrawingError';

/** A host that fails by itself, with nothing open, would fail for ever. */
const MOST_FAILURES = 20;

type HostBoundaryProps = {
  /** Closes what is open, as if its user had dismissed it. */
  dismiss?: () => void;
  children: ReactNode;
};

/** Closes an overlay that can't be drawn; its host goes on with the next one. */
export class HostBoundary extends Component<HostBoundaryProps> {
  override state = { isDown: false, failures: 0 };

  static getDerivedStateFromError() {
    return { isDown: true };
  }

  override componentDidCatch(error: Error, errorInfo: ErrorInfo): void {
    reportDrawingError(error, errorInfo);
    this.props.dismiss?.();
    const failures = this.state.failures + 1;
    this.setState({ failures, isDown: failures >= MOST_FAILURES });
  }

  override render() {
    return this.state.isDown ? null : this.props.children;
  }
}
