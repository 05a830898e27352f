import { useQuery } from '@tanstack/react-query';
import { useNavigation } from 'expo-router';
import { queryClient } from '@/platform/server/queryClient';
import { apiUsersGetById } from '@/platform/user/api';
import { useReturn } from '@/ui/hooks/useReturn';
import { loadForPage } from '../loadForPage';

const QUERY_KEY = 'public-profile';

/** Loads the profile of a person or character, and reloads it when the user returns to the page. */
export function usePublicProfile(userId: string) {
  const navigation = useNavigation();
  const queryKey = [QUERY_KEY, userId];
  const {
    data: profile,
    isLoading,
    error,
    refetch,
  } = useQuery({
    queryKey,
    queryFn: () =>
      loadForPage({
        queryKey,
        isInFront: () => navigation.isFocused(),
        read: (options) => apiUsersGetById({ params: { userId, withFriendCheck: true } }, options),
      }),
    // Discards the profile when the page closes, so that the next visit doesn't show old data.
    gcTime: 0,
  });
  // Reloads on return, because the character may have been published or deleted.
  useReturn(refetch);
  return { profile, isLoading, error, reload: refetch };
}

/**
 * Reloads the profile on the page that shows it, even if a sign-in has replaced the page that
 * called this function.
 */
export async function refreshPublicProfile(userId: string): Promise<void> {
  const query = { queryKey: [QUERY_KEY, userId] };
  // Cancels a pending request, because its response may be from before the change.
  await queryClient.cancelQueries(query);
  await queryClient.invalidateQueries(query);
}
