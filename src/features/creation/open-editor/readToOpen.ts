import type { DraftActions } from '@/features/creation-kit/stores/createDraftShelf';
import { isUnanswered } from '@/platform/server/ApiClientError';
import { makeReadOptions, type ReadOptions } from '@/platform/server/readOptions';
import type { CreationDraft } from '@/shared/creation/types';

/**
 * What is saved of a work that is to be opened. This device knows it itself where it has saved meanwhile;
 * without an answer, what it knew last will do.
 */
export async function readToOpen<Draft extends CreationDraft>(
  store: { getState: () => Pick<DraftActions<Draft>, 'watchSaved' | 'findSaved'> },
  workId: string,
  read: (options?: ReadOptions) => Promise<Draft>,
): Promise<Draft> {
  const isNewest = store.getState().watchSaved(workId);
  const findHeld = () => store.getState().findSaved(workId);
  try {
    const saved = await read(findHeld() && makeReadOptions());
    return (!isNewest() && findHeld()) || saved;
  } catch (error) {
    const held = isUnanswered(error) && findHeld();
    if (!held) throw error;
    return held;
  }
}
