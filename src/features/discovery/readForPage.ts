import type { QueryKey } from '@tanstack/react-query';
import { type LookOptions, makeLookOptions } from '@/platform/server/lookForOutcome';
import { queryClient } from '@/platform/server/queryClient';
import { showFailure } from '@/platform/server/showFailure';

/** For what a page reads again on each return: once it is known, it stays and no failure is told. */
export async function readForPage<Shown>(
  queryKey: QueryKey,
  read: (options?: LookOptions) => Promise<Shown>,
): Promise<Shown> {
  const isKnown = Boolean(queryClient.getQueryData(queryKey));
  try {
    return await read(isKnown ? makeLookOptions() : undefined);
  } catch (error) {
    if (!isKnown) showFailure('加载失败：', error);
    throw error;
  }
}
