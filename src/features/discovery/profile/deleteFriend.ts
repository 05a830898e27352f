import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { useSessionRuntimeStore } from '@/features/sessions/stores/useSessionRuntimeStore';
import { navigateToAuthenticatedHome } from '@/platform/navigation/navigator';
import { isRefused } from '@/platform/server/ApiClientError';
import { showTapFailure } from '@/platform/server/showFailure';
import { apiUsersGetById } from '@/platform/user/api';
import type { PublicUserProfile } from '@/shared/works/records';
import { message, withLoading } from '@/ui/overlays/toast/message';
import { apiUsersDeleteFriend } from './api';
import { refreshPublicProfile } from './usePublicProfile';

/**
 * Ends a friendship and removes its chat. Stays on the current page if `isWanted` returns false.
 */
export async function deleteFriend(
  userId: string,
  { sessionId, toUserId }: Pick<PublicUserProfile, 'sessionId' | 'toUserId'>,
  isWanted: () => boolean,
): Promise<void> {
  let response: { deleted: boolean } | null;
  try {
    response = await withLoading('正在删除…', () =>
      apiUsersDeleteFriend(
        { bodyParams: { userId } },
        {
          isDone: async (options) => {
            const params = { userId, withFriendCheck: true };
            try {
              const { isFriend } = await apiUsersGetById({ params }, options);
              return !isFriend && { deleted: true };
            } catch (error) {
              // Only friends can still see a deleted account, so a refusal means that the
              // friendship has ended.
              if (isRefused(error)) return { deleted: true };
              throw error;
            }
          },
        },
      ),
    );
  } catch (error) {
    showTapFailure(error, (reason) => `删除失败：${reason}`);
    return;
  }
  // Removes the chat even if the friendship had already ended, for example on another device.
  if (sessionId) useSessionRuntimeStore.getState().clearSession(sessionId);
  useChatListStore.getState().removeSession({ sessionId, toUserId });
  if (response?.deleted === false) {
    message.info('当前不是好友，无需删除');
    void refreshPublicProfile(userId);
    return;
  }
  message.success('已删除');
  if (isWanted()) navigateToAuthenticatedHome();
}
