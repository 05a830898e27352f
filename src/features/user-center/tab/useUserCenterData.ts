import { useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import { useDeletedWorksStore } from '@/features/works/useDeletedWorksStore';
import { queryClient } from '@/platform/server/queryClient';
import { useUserProfile } from '@/platform/user/useUserProfile';
import { useFocusedForeground } from '@/ui/hooks/useFocusedForeground';
import { useServerToday } from '../check-in/useToday';
import { apiUserTaskGetList } from '../tasks/api';
import { apiUsersGetCreationStats } from './api';

/**
 * Loads the page's data about the signed-in user. Reloads everything when the page returns to the
 * front, because other pages publish works, submit tasks and spend energy.
 */
export function useUserCenterData() {
  const isInFront = useFocusedForeground();
  const profile = useUserProfile({ enabled: isInFront });
  const stats = useQuery(
    {
      queryKey: ['creation-stats'],
      queryFn: apiUsersGetCreationStats,
      enabled: isInFront,
    },
    queryClient,
  );
  // Reloads the totals, because works can also be deleted on this page.
  const deletedIds = useDeletedWorksStore((state) => state.deletedIds);
  useEffect(() => {
    if (isInFront) void stats.refetch({ cancelRefetch: false });
  }, [deletedIds]);
  const tasks = useQuery(
    { queryKey: ['user-tasks'], queryFn: apiUserTaskGetList, enabled: isInFront },
    queryClient,
  );
  // Reloads the tasks, because a new day resets their daily limits.
  const today = useServerToday();
  useEffect(() => {
    if (isInFront) void tasks.refetch({ cancelRefetch: false });
  }, [today]);
  return {
    user: profile.user,
    // Also true before the page is in front, because the request starts only then.
    isLoadingUser: profile.isLoading || !isInFront,
    stats: stats.data,
    tasks: tasks.data?.items,
    refresh: () => Promise.allSettled([profile.refresh(), stats.refetch(), tasks.refetch()]),
  };
}
