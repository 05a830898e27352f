import type { DraftActions } from '@/features/creation-kit/stores/createDraftShelf';
import { isTechnicalFailure } from '@/platform/server/ApiClientError';
import { makeQuietOptions, type ReadOptions } from '@/platform/server/readOptions';
import type { CreationDraft } from '@/shared/creation/types';

/**
 * Loads the saved text of a work that is about to open. If there is no response, or if the draft
 * store received another saved text during the request, returns the store's text, if any.
 */
export async function loadSavedDraft<Draft extends CreationDraft>(
  store: { getState: () => Pick<DraftActions<Draft>, 'watchSaved' | 'findSaved'> },
  workId: string,
  read: (options?: ReadOptions) => Promise<Draft>,
): Promise<Draft> {
  const isNewest = store.getState().watchSaved(workId);
  const findKnown = () => store.getState().findSaved(workId);
  try {
    const saved = await read(findKnown() && makeQuietOptions());
    return (!isNewest() && findKnown()) || saved;
  } catch (error) {
    const known = isTechnicalFailure(error) && findKnown();
    if (!known) throw error;
    return known;
  }
}
