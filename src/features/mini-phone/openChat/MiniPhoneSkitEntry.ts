import { router } from 'expo-router';
import { USER_MOMENTS_ROUTES } from '@/platform/navigation/routeConfig';
import { enterAsFriend } from './enterAsFriend';
import { openChatWithUser } from './openChatWithUser';

/** The ways from a story into the phone life of its character. */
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

  static openBoundMoments({ characterUserId }: { characterUserId: string }): Promise<void> {
    return enterAsFriend({
      userId: characterUserId,
      destination: USER_MOMENTS_ROUTES.stack,
      loadingText: '正在进入朋友圈…',
      errorPrefix: '进入朋友圈失败',
      friendOptions: { syncSessionList: false },
      navigate: ({ toUserId }) =>
        router.push({ pathname: USER_MOMENTS_ROUTES.stack, params: { userId: toUserId } }),
    });
  }
}
