import type { QueryKey } from '@tanstack/react-query';
import { queryClient } from '@/platform/server/queryClient';
import { makeReadOptions, type ReadOptions } from '@/platform/server/readOptions';
import { showFailure } from '@/platform/server/showFailure';

type PageRead<Shown> = {
  queryKey: QueryKey;
  /** A page below another one reads again when the session ends, which concerns nobody. */
  isInFront: () => boolean;
  read: (options?: ReadOptions) => Promise<Shown>;
};

/** For what a page reads again on each return: once it is known, it stays and no failure is told. */
export async function readForPage<Shown>({
  queryKey,
  isInFront,
  read,
}: PageRead<Shown>): Promise<Shown> {
  const isQuiet = Boolean(queryClient.getQueryData(queryKey)) || !isInFront();
  try {
    return await read(isQuiet ? makeReadOptions() : undefined);
  } catch (error) {
    if (!isQuiet) showFailure(error, (reason) => `加载失败：${reason}`);
    throw error;
  }
}
