import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { useSessionRuntimeStore } from '@/features/sessions/stores/useSessionRuntimeStore';
import { navigateToAuthenticatedHome } from '@/platform/navigation/navigator';
import { showFailure } from '@/platform/server/showFailure';
import type { PublicUserProfile } from '@/shared/works/records';
import { message, withLoading } from '@/ui/overlays/toast/message';
import { apiUsersDeleteFriend } from './api';

/**
 * Ends a friendship; the chat goes with it, and so do the open pages, unless the user has gone
 * elsewhere by then.
 */
export async function deleteFriend(
  userId: string,
  { sessionId, toUserId }: Pick<PublicUserProfile, 'sessionId' | 'toUserId'>,
  isWanted: () => boolean,
): Promise<void> {
  let answer: { deleted: boolean };
  try {
    answer = await withLoading('正在删除…', () => apiUsersDeleteFriend({ bodyParams: { userId } }));
  } catch (error) {
    showFailure('删除失败：', error);
    return;
  }
  if (!answer.deleted) {
    message.info('当前不是好友，无需删除');
    return;
  }
  message.success('已删除');
  if (sessionId) useSessionRuntimeStore.getState().clearSession(sessionId);
  useChatListStore.getState().removeSession({ sessionId, toUserId });
  if (isWanted()) navigateToAuthenticatedHome();
}
