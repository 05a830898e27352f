import type { ErrorBoundaryProps } from 'expo-router';
import {
  isWebChunkLoadError,
  OUTDATED_PAGE_TEXT,
  OUTDATED_PAGE_TITLE,
  reloadWebApp,
  reloadWebAppToRoot,
} from '@/features/updates/dialogs/promptReload';
import { FailurePage } from './FailurePage';

/**
 * Stands in for a screen whose script a newer deployment took away. The address stays that of the
 * screen, so the reload leads where the user wanted to go. Other errors are the whole app's.
 */
export function OutdatedScreen({ error }: ErrorBoundaryProps) {
  if (!isWebChunkLoadError(error)) throw error;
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
