import { router } from 'expo-router';
import { USER_MOMENTS_ROUTES } from '@/platform/navigation/routeConfig';
import type { UserId } from '@/shared/account/session';
import { ONE_PAGE_PER_TARGET } from '@/ui/navigation/onePagePerTarget';

/** Opens a user's moments. This also works from the feed, which is a page of the same route. */
export function openMomentsOf(userId: UserId): void {
  const params = { userId: String(userId) };
  router.push({ pathname: USER_MOMENTS_ROUTES.stack, params }, ONE_PAGE_PER_TARGET);
}
