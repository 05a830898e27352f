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
 * What the page shows of the signed-in user. Everything is read again when the page comes back to
 * the front: other pages publish works, hand in tasks and spend energy.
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
  // The list of own works on this page lets its owner delete them.
  const deletedIds = useDeletedWorksStore((state) => state.deletedIds);
  useEffect(() => {
    if (isInFront) void stats.refetch({ cancelRefetch: false });
  }, [deletedIds]);
  const tasks = useQuery(
    { queryKey: ['user-tasks'], queryFn: apiUserTaskGetList, enabled: isInFront },
    queryClient,
  );
  // Each day has its own limits.
  const today = useServerToday();
  useEffect(() => {
    if (isInFront) void tasks.refetch({ cancelRefetch: false });
  }, [today]);
  return {
    user: profile.user,
    isLoadingUser: profile.isLoading,
    stats: stats.data,
    tasks: tasks.data?.items,
    refresh: () => Promise.allSettled([profile.refresh(), stats.refetch(), tasks.refetch()]),
  };
}
