import { useQuery } from '@tanstack/react-query';
import { showFailure } from '@/platform/server/showFailure';
import type { WorkOverview } from '../types';
import { apiWorksGetOverview } from './api';

export function useWorkOverview(userId: string | undefined) {
  const { data, isLoading } = useQuery({
    queryKey: ['work-overview', userId],
    queryFn: () => (userId ? loadWork(userId) : null),
    // Each visit shows the work as it is now.
    gcTime: 0,
  });
  return { work: data, isLoading };
}

async function loadWork(userId: string): Promise<WorkOverview | null> {
  try {
    return (await apiWorksGetOverview({ params: { userId } })) ?? null;
  } catch (error) {
    showFailure('加载失败：', error);
    throw error;
  }
}
