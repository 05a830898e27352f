import type { ErrorBoundaryProps } from 'expo-router';
import { useEffect } from 'react';
import {
  isWebChunkLoadError,
  OUTDATED_PAGE_TEXT,
  OUTDATED_PAGE_TITLE,
  reloadWebApp,
  reloadWebAppToRoot,
} from '@/features/updates/dialogs/promptReload';
import { reportDrawingError } from '@/platform/crash/reportDrawingError';
import { BrokenPage, goHome } from './BrokenPage';
import { FailurePage } from './FailurePage';

/**
 * Stands in for a screen whose script is broken, or was taken away by a newer deployment. The address
 * stays that of the screen, so the reload leads where the user wanted to go.
 */
export function BrokenScreen({ error, retry }: ErrorBoundaryProps) {
  const isOutdated = isWebChunkLoadError(error);
  useEffect(() => {
    if (!isOutdated) reportDrawingError(error);
  }, [error, isOutdated]);
  if (!isOutdated) return <BrokenPage error={error} onRetry={() => void retry()} onHome={goHome} />;
  return (
    <FailurePage
      title={OUTDATED_PAGE_TITLE}
      message={OUTDATED_PAGE_TEXT}
      actions={[
        { label: '重试', onPress: reloadWebApp },
        { label: '返回首页', onPress: reloadWebAppToRoot },
      ]}
    />
  );
}
