import { isRefused } from '@/platform/server/ApiClientError';
import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import { showFailure } from '@/platform/server/showFailure';
import { message } from '@/ui/overlays/toast/message';
import { apiChatGetSessionInfo } from '../info/api';

type ForkUpgradeRequest = { sessionId: string; toUserId: string; targetVersionId: string };

export async function apiChatUpgradeForkedAgent(
  { bodyParams }: { bodyParams: ForkUpgradeRequest },
  options?: ApiCallOptions<unknown>,
): Promise<void> {
  await apiClient.post('/chat/upgradeForkedAgent', bodyParams, options);
}

/** Upgrades the user's copy of a work to another version. */
export async function upgradeFork(
  bodyParams: ForkUpgradeRequest,
  onAfterUpgrade: () => unknown,
): Promise<void> {
  const params = { sessionId: bodyParams.sessionId };
  try {
    // If the response is lost, checks the result first, because a second upgrade would undo changes
    // that the user has made since the first.
    await apiChatUpgradeForkedAgent(
      { bodyParams },
      {
        ifLost: async (options) =>
          !(await apiChatGetSessionInfo({ params }, options)).toUser.upgrade_available,
        patience: 'long',
      },
    );
  } catch (error) {
    showFailure(error);
    // The offer may be outdated, for example because the author has published another version.
    if (isRefused(error)) await onAfterUpgrade();
    return;
  }
  message.success('已升级');
  await onAfterUpgrade();
}
