import {
  OFFLINE_TEXT,
  OFFLINE_TITLE,
  OUTDATED_PAGE_TEXT,
  OUTDATED_PAGE_TITLE,
  reloadWebApp,
  reloadWebAppToRoot,
} from '@/features/updates/dialogs/promptReload';
import { navigateToAuthenticatedHome } from '@/platform/navigation/navigator';
import { message } from '@/ui/overlays/toast/message';
import { FailurePage } from './FailurePage';

const withErrorToast = (reload: () => Promise<void>) => () => {
  reload().catch((error: Error) => message.error(error.message));
};

/**
 * Replaces a screen whose script didn't load, because the device is offline or a newer deployment
 * has removed the script. The address stays the same, so a reload opens the intended page.
 */
export function MissingScriptPage({ isOffline = false }: { isOffline?: boolean }) {
  return (
    <FailurePage
      title={isOffline ? OFFLINE_TITLE : OUTDATED_PAGE_TITLE}
      message={isOffline ? OFFLINE_TEXT : OUTDATED_PAGE_TEXT}
      actions={[
        { label: '重试', onPress: withErrorToast(() => reloadWebApp()) },
        // Offline, a reload would fail, but the home page may already be loaded.
        {
          label: '返回首页',
          onPress: isOffline ? navigateToAuthenticatedHome : withErrorToast(reloadWebAppToRoot),
        },
      ]}
    />
  );
}
