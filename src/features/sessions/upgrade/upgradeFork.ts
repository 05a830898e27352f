import { apiClient } from '@/platform/server/apiClient';
import { changeOnce } from '@/platform/server/changeOnce';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import { showFailure } from '@/platform/server/showFailure';
import { message } from '@/ui/overlays/toast/message';
import { apiChatGetSessionInfo } from '../info/api';

type ForkUpgradeRequest = { sessionId: string; toUserId: string; targetVersionId: string };

export async function apiChatUpgradeForkedAgent(
  { bodyParams }: { bodyParams: ForkUpgradeRequest },
  options?: ApiCallOptions,
): Promise<void> {
  await apiClient.post('/chat/upgradeForkedAgent', bodyParams, options);
}

/** Moves the user's copy of a work to another version. */
export async function upgradeFork(
  bodyParams: ForkUpgradeRequest,
  onAfterUpgrade: () => unknown,
): Promise<void> {
  const { sessionId, targetVersionId } = bodyParams;
  try {
    // A second upgrade would take back what the user has changed since the first.
    await changeOnce<unknown>({
      key: JSON.stringify(['upgrade', bodyParams]),
      write: (options) => apiChatUpgradeForkedAgent({ bodyParams }, options),
      look: async (options) => {
        const { toUser } = await apiChatGetSessionInfo({ params: { sessionId } }, options);
        const isStillOffered =
          toUser.upgrade_available && toUser.upgrade_target_version_id === targetVersionId;
        return isStillOffered ? null : toUser;
      },
    });
  } catch (error) {
    showFailure('', error);
    return;
  }
  message.success('已升级');
  await onAfterUpgrade();
}
