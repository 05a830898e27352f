import { useQuery } from '@tanstack/react-query';
import { queryClient } from '@/platform/server/queryClient';
import { showFailure } from '@/platform/server/showFailure';
import type { AiGenerateMediaKind } from '@/shared/energy/billing';
import type { AiGenerateQuota, AiGenerateQuotaEntry } from '@/shared/generation/quota';
import { useReturn } from '@/ui/hooks/useReturn';
import { apiCreationMediaGetGenerateQuota } from './api';

const QUERY_KEY = ['generate-quota'];

/**
 * Returns the free uses that are left, undefined while they load, or null if loading failed. After
 * a failure, they are reloaded when the user returns to the page.
 */
export function useGenerateQuota(
  kind: AiGenerateMediaKind,
): AiGenerateQuotaEntry | null | undefined {
  const { data, isError, isFetching, refetch } = useQuery({
    queryKey: QUERY_KEY,
    queryFn: loadQuota,
  });
  useReturn(() => isError && refetch({ cancelRefetch: false }));
  return data?.[kind] ?? (isFetching ? undefined : null);
}

/** Call this after every generation, because even a failed one may have taken a free use. */
export function reloadGenerateQuota(): void {
  void queryClient.invalidateQueries({ queryKey: QUERY_KEY });
}

async function loadQuota(): Promise<AiGenerateQuota> {
  try {
    return await apiCreationMediaGetGenerateQuota();
  } catch (error) {
    showFailure(error, '加载生成配额失败');
    throw error;
  }
}
