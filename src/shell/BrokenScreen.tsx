import type { ErrorBoundaryProps } from 'expo-router';
import { useEffect } from 'react';
import { isWebChunkLoadError } from '@/features/updates/dialogs/promptReload';
import { reportRenderError } from '@/platform/crash/reportRenderError';
import { BrokenPage } from './BrokenPage';

/** Replaces a screen that failed to render, or whose script is missing. */
export function BrokenScreen({ error, retry }: ErrorBoundaryProps) {
  useEffect(() => {
    if (!isWebChunkLoadError(error)) reportRenderError(error);
  }, [error]);
  return <BrokenPage error={error} onRetry={() => void retry()} />;
}
