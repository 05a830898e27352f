import { useQuery } from '@tanstack/react-query';
import { useNavigation } from 'expo-router';
import { apiWorksGetOverview } from '@/features/works/api';
import { isRefused } from '@/platform/server/ApiClientError';
import { queryClient } from '@/platform/server/queryClient';
import type { WorkOverview } from '@/shared/works/records';
import { useReturn } from '@/ui/hooks/useReturn';
import { readForPage } from '../readForPage';

const QUERY_KEY = 'work-overview';

let updateCount = 0;

export function useWorkOverview(userId: string | undefined) {
  const navigation = useNavigation();
  const { data, isLoading, error, refetch } = useQuery({
    queryKey: [QUERY_KEY, userId],
    queryFn: () => (userId ? loadWork(userId, () => navigation.isFocused()) : null),
    // Each visit shows the work as it is now.
    gcTime: 0,
  });
  // It may have been published, reviewed or played since.
  useReturn(refetch);
  const hasFailed = !data && error !== null && !isRefused(error);
  return { work: data, isLoading, hasFailed, reload: refetch };
}

/** Also reaches the page that a sign-in has put in the place of the one where it started. */
export function updateWork(userId: string, changes: Partial<WorkOverview>): void {
  updateCount += 1;
  queryClient.setQueryData<WorkOverview | null>(
    [QUERY_KEY, userId],
    (work) => work && { ...work, ...changes },
  );
}

async function loadWork(userId: string, isInFront: () => boolean): Promise<WorkOverview | null> {
  const knownUpdates = updateCount;
  const work = await readForPage({
    queryKey: [QUERY_KEY, userId],
    isInFront,
    read: (options) => apiWorksGetOverview({ params: { userId } }, options),
  });
  // What has been updated meanwhile, such as the like of a new sign-in, may be missing here.
  return knownUpdates === updateCount ? work : loadWork(userId, isInFront);
}
