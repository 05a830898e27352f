import { useQuery } from '@tanstack/react-query';
import { useNavigation } from 'expo-router';
import { apiWorksGetOverview } from '@/features/works/api';
import { isRefused } from '@/platform/server/ApiClientError';
import { queryClient } from '@/platform/server/queryClient';
import type { WorkOverview } from '@/shared/works/records';
import { useReturn } from '@/ui/hooks/useReturn';
import { loadForPage } from '../loadForPage';

const QUERY_KEY = 'work-overview';

let updateCount = 0;

export function useWorkOverview(userId: string | undefined) {
  const navigation = useNavigation();
  const { data, isLoading, error, refetch } = useQuery({
    queryKey: [QUERY_KEY, userId],
    queryFn: () => (userId ? loadWork(userId, () => navigation.isFocused()) : null),
    // Discards the work when the page closes, so that the next visit doesn't show old data.
    gcTime: 0,
  });
  // Reloads on return, because the work may have been published, reviewed or played.
  useReturn(refetch);
  const hasFailed = !data && error !== null && !isRefused(error);
  return { work: data, isLoading, hasFailed, reload: refetch };
}

/**
 * Updates the work on the page that shows it, even if a sign-in has replaced the page that called
 * this function.
 */
export function updateWork(userId: string, changes: Partial<WorkOverview>): void {
  updateCount += 1;
  queryClient.setQueryData<WorkOverview | null>(
    [QUERY_KEY, userId],
    (work) => work && { ...work, ...changes },
  );
}

async function loadWork(userId: string, isInFront: () => boolean): Promise<WorkOverview | null> {
  const knownUpdateCount = updateCount;
  const work = await loadForPage({
    queryKey: [QUERY_KEY, userId],
    isInFront,
    read: (options) => apiWorksGetOverview({ params: { userId } }, options),
  });
  // Loads again if there was an update in the meantime, because the response may lack it.
  return knownUpdateCount === updateCount ? work : loadWork(userId, isInFront);
}
