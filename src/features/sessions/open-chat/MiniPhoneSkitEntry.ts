import { router } from 'expo-router';
import { USER_MOMENTS_ROUTES } from '@/platform/navigation/routeConfig';
import { showFailure } from '@/platform/server/showFailure';
import { withLoading } from '@/ui/overlays/toast/message';
import { ensureChatFriend } from './ensureChatFriend';
import { openChatWithUser } from './openChatWithUser';

type StoryCharacter = {
  characterUserId: string;
  /** Checked before the page opens. Returns false if the user has left the story by then. */
  isWanted?: () => boolean;
};

/** Opens the chat or the moments of a story's character. */
export class MiniPhoneSkitEntry {
  static openBoundChat({
    skitUserId,
    characterUserId,
    isWanted,
  }: StoryCharacter & { skitUserId: string }): Promise<void> {
    return openChatWithUser({
      userId: characterUserId,
      skitUserId,
      isWanted,
      loadingText: '正在进入微聊…',
      errorPrefix: '进入微聊失败',
    });
  }

  static async openBoundMoments({
    characterUserId,
    isWanted = () => true,
  }: StoryCharacter): Promise<void> {
    try {
      const { toUserId } = await withLoading('正在进入朋友圈…', () =>
        ensureChatFriend(characterUserId, { syncSessionList: false }),
      );
      if (!isWanted()) return;
      router.navigate({ pathname: USER_MOMENTS_ROUTES.stack, params: { userId: toUserId } });
    } catch (error) {
      showFailure(error, (reason) => `进入朋友圈失败：${reason}`);
    }
  }
}
