import type { StoreApi } from 'zustand';
import type { OpenDraft } from '../stores/createDraftShelf';

/** A draft store as hooks read it. */
export type DraftSource = Pick<StoreApi<OpenDraft>, 'getState' | 'getInitialState' | 'subscribe'>;

/** A draft store, or an editor with a draft of its own that counts its openings like one. */
export type OpeningSource = { getState: () => { opening: number } };

/**
 * Every answer that comes late asks this first. Call it before the request; what it gives tells
 * later whether the same opening of the work is still there. If not, the answer is dropped, with its
 * messages, resets and navigation.
 */
export function noteOpening(source: OpeningSource): () => boolean {
  const { opening } = source.getState();
  return () => source.getState().opening === opening;
}
