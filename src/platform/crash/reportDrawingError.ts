import type { ErrorInfo } from 'react';
import { captureException } from './crashReporting';

/** For whoever stands in for what can't be drawn. */
export function reportDrawingError(error: Error, { componentStack }: ErrorInfo = {}): void {
  console.error('[ErrorBoundary]', error, componentStack);
  captureException(error, {
    tags: { errorType: 'react_error_boundary', errorBoundary: 'true' },
    extra: {
      errorMessage: error.message,
      errorStack: error.stack,
      componentStack,
      errorName: error.name,
    },
    level: 'error',
  });
}
