import { useQuery } from '@tanstack/react-query';
import { useCurrentUser } from '@/platform/session/useGlobalAuthStore';
import { apiUsersGetById } from '@/platform/user/api';
import { useUserProfile } from '@/platform/user/useUserProfile';
import { sharedConfig } from '@/shared/config/settings';
import { DEFAULT_MOMENTS_COVER_OSS_PATH } from '@/shared/social/post';
import { useIsLate } from '@/ui/hooks/useIsLate';

/** Returns the user whose moments a page shows: `userId`, or the signed-in user by default. */
export function useMomentsHeaderUser(userId?: string) {
  const signedInUser = useCurrentUser();
  const own = useUserProfile({ enabled: !userId });
  const other = useQuery({
    queryKey: ['moments-owner', userId],
    queryFn: () => apiUsersGetById({ params: { userId: userId ?? '' } }),
    enabled: Boolean(userId),
    refetchOnMount: 'always',
  });

  const headerUser = userId ? other.data : (own.user ?? signedInUser ?? undefined);
  const isWaiting = !headerUser && Boolean(userId) && other.isLoading;
  const isLate = useIsLate();
  // Hides the default name and cover at first, because they would flash before the real ones load.
  const hidesDefaults = isWaiting && !isLate;

  return {
    headerUser,
    error: other.error,
    canChangeCover: userId ? other.data?.isOwnedForkViewer === true : Boolean(signedInUser),
    // If the profile fails to load, the name stays empty instead of showing the app's name.
    displayName:
      headerUser?.nickname || (hidesDefaults || other.isError ? '' : sharedConfig.appTitle),
    avatarUrl: headerUser?.avatar_url || undefined,
    coverUri:
      headerUser?.moments_cover_url || (hidesDefaults ? undefined : DEFAULT_MOMENTS_COVER_OSS_PATH),
    refresh: () => void (userId ? other.refetch() : own.refresh()),
  };
}
