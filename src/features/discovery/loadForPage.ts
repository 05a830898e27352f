import type { QueryKey } from '@tanstack/react-query';
import { queryClient } from '@/platform/server/queryClient';
import { makeQuietOptions, type ReadOptions } from '@/platform/server/readOptions';
import { showFailure } from '@/platform/server/showFailure';

type PageRead<Shown> = {
  queryKey: QueryKey;
  /**
   * Whether the page is in front. A covered page shows no error, for example if it reloads because
   * the session has ended.
   */
  isInFront: () => boolean;
  read: (options?: ReadOptions) => Promise<Shown>;
};

/**
 * Loads data that a page refreshes on every return. If a refresh fails, the page keeps its data and
 * no error is shown.
 */
export async function loadForPage<Shown>({
  queryKey,
  isInFront,
  read,
}: PageRead<Shown>): Promise<Shown> {
  const isQuiet = Boolean(queryClient.getQueryData(queryKey)) || !isInFront();
  try {
    return await read(isQuiet ? makeQuietOptions() : undefined);
  } catch (error) {
    if (!isQuiet) showFailure(error, (reason) => `加载失败：${reason}`);
    throw error;
  }
}
