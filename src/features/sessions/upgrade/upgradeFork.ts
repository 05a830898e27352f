import { apiClient } from '@/platform/server/apiClient';
import { showFailure } from '@/platform/server/showFailure';
import { message } from '@/ui/overlays/toast/message';

type ForkUpgradeRequest = { sessionId: string; toUserId: string; targetVersionId: string };

export async function apiChatUpgradeForkedAgent({
  bodyParams,
}: {
  bodyParams: ForkUpgradeRequest;
}): Promise<void> {
  await apiClient.post('/chat/upgradeForkedAgent', bodyParams);
}

/** Moves the user's copy of a work to another version. */
export async function upgradeFork(
  bodyParams: ForkUpgradeRequest,
  onAfterUpgrade: () => unknown,
): Promise<void> {
  try {
    await apiChatUpgradeForkedAgent({ bodyParams });
  } catch (error) {
    showFailure('', error);
    return;
  }
  message.success('已升级');
  await onAfterUpgrade();
}
