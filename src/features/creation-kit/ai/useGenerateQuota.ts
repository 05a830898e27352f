import { useQuery } from '@tanstack/react-query';
import { queryClient } from '@/platform/server/queryClient';
import { showUnreported } from '@/platform/server/showUnreported';
import type { AiGenerateMediaKind } from '@/shared/energy/billing';
import type { AiGenerateQuota, AiGenerateQuotaEntry } from '@/shared/generation/quota';
import { apiCreationMediaGetGenerateQuota } from './api';

const QUERY_KEY = ['generate-quota'];

/** One answer serves all lines on screen; each new line asks for a fresh one. */
export function useGenerateQuota(kind: AiGenerateMediaKind): AiGenerateQuotaEntry | undefined {
  return useQuery({ queryKey: QUERY_KEY, queryFn: loadQuota }).data?.[kind];
}

/** After every generation, since each may have taken a free use. */
export function reloadGenerateQuota(): void {
  void queryClient.invalidateQueries({ queryKey: QUERY_KEY });
}

async function loadQuota(): Promise<AiGenerateQuota> {
  try {
    return await apiCreationMediaGetGenerateQuota();
  } catch (error) {
    showUnreported(error, '加载生成配额失败');
    throw error;
  }
}
