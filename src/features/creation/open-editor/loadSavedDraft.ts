import type { CommonDraftActions } from '@/features/creation-kit/stores/createDraftShelf';
import { isTechnicalFailure } from '@/platform/server/ApiClientError';
import { makeQuietOptions, type ReadOptions } from '@/platform/server/readOptions';
import type { CreationDraft } from '@/shared/creation/types';

/**
 * Loads the saved text of a work that is about to open. If there is no response, or if the draft
 * store received another saved text during the request, returns the store's text, if any.
 */
export async function loadSavedDraft<Draft extends CreationDraft>(
  store: { getState: () => Pick<CommonDraftActions<Draft>, 'findSaved'> },
  workId: string,
  read: (options?: ReadOptions) => Promise<Draft>,
): Promise<Draft> {
  const findKnown = () => store.getState().findSaved(workId);
  const knownBefore = findKnown();
  try {
    const saved = await read(knownBefore && makeQuietOptions());
    const known = findKnown();
    return known && known !== knownBefore ? known : saved;
  } catch (error) {
    const known = isTechnicalFailure(error) && findKnown();
    if (!known) throw error;
    return known;
  }
}
