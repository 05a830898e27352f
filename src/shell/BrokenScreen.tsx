import type { ErrorBoundaryProps } from 'expo-router';
import { useEffect } from 'react';
import { isWebChunkLoadError } from '@/features/updates/dialogs/promptReload';
import { reportDrawingError } from '@/platform/crash/reportDrawingError';
import { BrokenPage, goHome } from './BrokenPage';
import { MissingScriptPage } from './MissingScriptPage';

/** Stands in for a screen that can't be drawn, or whose script is missing. */
export function BrokenScreen({ error, retry }: ErrorBoundaryProps) {
  const isOutdated = isWebChunkLoadError(error);
  useEffect(() => {
    if (!isOutdated) reportDrawingError(error);
  }, [error, isOutdated]);
  if (!isOutdated) return <BrokenPage error={error} onRetry={() => void retry()} onHome={goHome} />;
  return <MissingScriptPage />;
}
