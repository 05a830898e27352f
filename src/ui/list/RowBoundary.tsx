import { Component, type ErrorInfo, type ReactElement } from 'react';
import { reportDrawingError } from '@/platform/crash/reportDrawingError';

type RowBoundaryProps = { row: unknown; draw: () => ReactElement | null };

/** Leaves out a row that can't be drawn, so that one odd record doesn't take the page along. */
export class RowBoundary extends Component<RowBoundaryProps, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: Error, errorInfo: ErrorInfo): void {
    reportDrawingError(error, errorInfo);
  }

  override componentDidUpdate({ row }: RowBoundaryProps): void {
    // A newer record may be whole again.
    if (this.state.hasFailed && row !== this.props.row) this.setState({ hasFailed: false });
  }

  override render() {
    return this.state.hasFailed ? null : <Row draw={this.props.draw} />;
  }
}

/** A boundary catches only what fails below it. */
const Row = ({ draw }: Pick<RowBoundaryProps, 'draw'>) => draw();
