import type { ErrorInfo } from 'react';
import { captureException } from './crashReporting';

/** Logs and reports a rendering error that an error boundary has caught. */
export function reportRenderError(error: Error, { componentStack }: ErrorInfo = {}): void {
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
