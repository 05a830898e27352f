import { router } from 'expo-router';
import { USER_MOMENTS_ROUTES } from '@/platform/navigation/routeConfig';
import type { PublicUserProfile } from '@/shared/works/records';
import { message } from '@/ui/overlays/toast/message';

/**
 * Only friends can see a character's moments. Each friend has their own copy of the character, with
 * its own moments.
 */
export function openMoments(userId: string, profile: PublicUserProfile): void {
  if (profile.isProtoAgent && !profile.isFriend) {
    message.info('你需要添加好友后才能查看TA的朋友圈');
    return;
  }
  const ownerId = (profile.isProtoAgent && profile.toUserId) || userId;
  router.navigate({ pathname: USER_MOMENTS_ROUTES.stack, params: { userId: ownerId } });
}
