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
    // Each visit loads the current state of the work.
    gcTime: 0,
  });
  // The work may have been published, reviewed or played in the meantime.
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
  // The response may lack an update that was made in the meantime, such as a like right after a
  // sign-in.
  return knownUpdateCount === updateCount ? work : loadWork(userId, isInFront);
}
