import type { QueryKey } from '@tanstack/react-query';
import { queryClient } from '@/platform/server/queryClient';
import { makeReadOptions, type ReadOptions } from '@/platform/server/readOptions';
import { showFailure } from '@/platform/server/showFailure';

/** For what a page reads again on each return: once it is known, it stays and no failure is told. */
export async function readForPage<Shown>(
  queryKey: QueryKey,
  read: (options?: ReadOptions) => Promise<Shown>,
): Promise<Shown> {
  const isKnown = Boolean(queryClient.getQueryData(queryKey));
  try {
    return await read(isKnown ? makeReadOptions() : undefined);
  } catch (error) {
    if (!isKnown) showFailure(error, (reason) => `加载失败：${reason}`);
    throw error;
  }
}
