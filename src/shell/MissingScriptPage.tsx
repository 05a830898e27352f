import {
  OFFLINE_TEXT,
  OFFLINE_TITLE,
  OUTDATED_PAGE_TEXT,
  OUTDATED_PAGE_TITLE,
  reloadWebApp,
  reloadWebAppToRoot,
} from '@/features/updates/dialogs/promptReload';
import { message } from '@/ui/overlays/toast/message';
import { FailurePage } from './FailurePage';
import { goHome } from './goHome';

const orTell = (reload: () => Promise<void>) => () => {
  reload().catch((error: Error) => message.error(error.message));
};

/**
 * Stands in for a screen whose script did not come: the line is down, or a newer deployment took it
 * away. The address stays that of the screen, so a reload leads where the user wanted to go.
 */
export function MissingScriptPage({ isOffline = false }: { isOffline?: boolean }) {
  return (
    <FailurePage
      title={isOffline ? OFFLINE_TITLE : OUTDATED_PAGE_TITLE}
      message={isOffline ? OFFLINE_TEXT : OUTDATED_PAGE_TEXT}
      actions={[
        { label: '重试', onPress: orTell(() => reloadWebApp()) },
        // The home page came with the app; a reload would lead out of it.
        { label: '返回首页', onPress: isOffline ? goHome : orTell(reloadWebAppToRoot) },
      ]}
    />
  );
}
