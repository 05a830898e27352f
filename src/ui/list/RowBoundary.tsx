import { Component, type ErrorInfo, type ReactElement } from 'react';
import { reportRenderError } from '@/platform/crash/reportRenderError';

type RowBoundaryProps = { row: unknown; render: () => ReactElement | null };

/** Omits a row that fails to render, so that one invalid record doesn't break the page. */
export class RowBoundary extends Component<RowBoundaryProps, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: Error, errorInfo: ErrorInfo): void {
    reportRenderError(error, errorInfo);
  }

  override componentDidUpdate({ row }: RowBoundaryProps): void {
    // A newer version of the record may render without an error.
    if (this.state.hasFailed && row !== this.props.row) this.setState({ hasFailed: false });
  }

  override render() {
    return this.state.hasFailed ? null : <Row render={this.props.render} />;
  }
}

/** Calls `render` in a child component, because an error boundary doesn't catch its own errors. */
const Row = ({ render }: Pick<RowBoundaryProps, 'render'>) => render();
