import { useQuery } from '@tanstack/react-query';
import { showFailure } from '@/platform/server/showFailure';
import type { InviteProgress } from '@/shared/energy/invites';
import { apiPromotionInviteGetMyProgress } from './api';

export function useInviteProgress() {
  const { data, isFetching, refetch } = useQuery({
    queryKey: ['invite-progress'],
    queryFn: loadProgress,
    // Discards the data when the page closes, so that the next visit doesn't begin with it.
    gcTime: 0,
  });
  return { progress: data, isFetching, refresh: refetch };
}

async function loadProgress(): Promise<InviteProgress> {
  try {
    const progress = await apiPromotionInviteGetMyProgress();
    return { ...progress, items: progress.items ?? [] };
  } catch (error) {
    showFailure(error, (reason) => `加载失败：${reason}`);
    throw error;
  }
}
