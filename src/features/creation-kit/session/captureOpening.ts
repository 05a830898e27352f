import type { StoreApi } from 'zustand';
import type { OpenDraft, ShelfReads } from '../stores/createDraftShelf';

/** A draft store as hooks read it. */
export type DraftSource = Pick<
  StoreApi<OpenDraft & ShelfReads>,
  'getState' | 'getInitialState' | 'subscribe'
>;

/** A draft store, or an editor with a draft of its own that counts its openings like one. */
export type OpeningSource = { getState: () => { opening: number; workKey?: number } };

/** Tells whether what is written is still there, and which work or member of a cast it is. */
export type CapturedOpening = (() => boolean) & {
  /** The store in which the work lies while it is open. */
  source?: DraftSource;
  workKey?: number;
};

/** Notes which work is on show; what it gives tells later whether that work still is. */
export type CaptureWork = () => CapturedOpening;

/**
 * Every answer that comes late asks this first. Call it before the request; what it gives tells
 * later whether the same opening of the work is still there. If not, the answer is dropped, with its
 * messages, resets and navigation.
 */
export function captureOpening<Source extends OpeningSource>(
  source: Source,
): (() => boolean) & { source: Source; workKey?: number } {
  const { opening, workKey } = source.getState();
  return Object.assign(() => source.getState().opening === opening, { source, workKey });
}
