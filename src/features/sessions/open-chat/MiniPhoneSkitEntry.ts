import { router } from 'expo-router';
import { USER_MOMENTS_ROUTES } from '@/platform/navigation/routeConfig';
import { showFailure } from '@/platform/server/showFailure';
import { withLoading } from '@/ui/overlays/toast/message';
import { ensureChatFriend } from './ensureChatFriend';
import { openChatWithUser } from './openChatWithUser';

/** Opens the chat or the moments of a story's character. */
export class MiniPhoneSkitEntry {
  static openBoundChat({
    skitUserId,
    characterUserId,
  }: {
    skitUserId: string;
    characterUserId: string;
  }): Promise<void> {
    return openChatWithUser({
      userId: characterUserId,
      skitUserId,
      loadingText: '正在进入微聊…',
      errorPrefix: '进入微聊失败',
    });
  }

  static async openBoundMoments({ characterUserId }: { characterUserId: string }): Promise<void> {
    try {
      const { toUserId } = await withLoading('正在进入朋友圈…', () =>
        ensureChatFriend(characterUserId, { syncSessionList: false }),
      );
      router.navigate({ pathname: USER_MOMENTS_ROUTES.stack, params: { userId: toUserId } });
    } catch (error) {
      showFailure(error, (reason) => `进入朋友圈失败：${reason}`);
    }
  }
}
