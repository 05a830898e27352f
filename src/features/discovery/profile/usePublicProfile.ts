import { useQuery } from '@tanstack/react-query';
import { useNavigation } from 'expo-router';
import { queryClient } from '@/platform/server/queryClient';
import { apiUsersGetById } from '@/platform/user/api';
import { useReturn } from '@/ui/hooks/useReturn';
import { readForPage } from '../readForPage';

const QUERY_KEY = 'public-profile';

/** Somebody's card as the viewer sees it. */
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
      readForPage({
        queryKey,
        isInFront: () => navigation.isFocused(),
        read: (options) => apiUsersGetById({ params: { userId, withFriendCheck: true } }, options),
      }),
    // Each visit shows the card as it is now.
    gcTime: 0,
  });
  // The character may have been published or deleted since.
  useReturn(refetch);
  return { profile, isLoading, error, reload: refetch };
}

/** Also reaches the page that a sign-in has put in the place of the one where it started. */
export async function refreshPublicProfile(userId: string): Promise<void> {
  const query = { queryKey: [QUERY_KEY, userId] };
  // That page may still be loading, with an answer that doesn't know the news yet.
  await queryClient.cancelQueries(query);
  await queryClient.invalidateQueries(query);
}
