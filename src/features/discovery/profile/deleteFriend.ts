import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { useSessionRuntimeStore } from '@/features/sessions/stores/useSessionRuntimeStore';
import { navigateToAuthenticatedHome } from '@/platform/navigation/navigator';
import { isRefused } from '@/platform/server/ApiClientError';
import { showPressFailure } from '@/platform/server/showFailure';
import { apiUsersGetById } from '@/platform/user/api';
import type { PublicUserProfile } from '@/shared/works/records';
import { message, withLoading } from '@/ui/overlays/toast/message';
import { apiUsersDeleteFriend } from './api';
import { refreshPublicProfile } from './usePublicProfile';

/**
 * Ends a friendship; the chat goes with it, and so do the open pages, unless the user has gone
 * elsewhere by then.
 */
export async function deleteFriend(
  userId: string,
  { sessionId, toUserId }: Pick<PublicUserProfile, 'sessionId' | 'toUserId'>,
  isWanted: () => boolean,
): Promise<void> {
  let answer: { deleted: boolean } | null;
  try {
    answer = await withLoading('正在删除…', () =>
      apiUsersDeleteFriend(
        { bodyParams: { userId } },
        {
          isDone: async (options) => {
            const params = { userId, withFriendCheck: true };
            try {
              const { isFriend } = await apiUsersGetById({ params }, options);
              return !isFriend && { deleted: true };
            } catch (error) {
              // Who has deleted their account is there for friends alone.
              if (isRefused(error)) return { deleted: true };
              throw error;
            }
          },
        },
      ),
    );
  } catch (error) {
    showPressFailure(error, (reason) => `删除失败：${reason}`);
    return;
  }
  // The friendship may have ended elsewhere, or by an earlier try; its chat is gone all the same.
  if (sessionId) useSessionRuntimeStore.getState().clearSession(sessionId);
  useChatListStore.getState().removeSession({ sessionId, toUserId });
  if (answer?.deleted === false) {
    message.info('当前不是好友，无需删除');
    void refreshPublicProfile(userId);
    return;
  }
  message.success('已删除');
  if (isWanted()) navigateToAuthenticatedHome();
}
