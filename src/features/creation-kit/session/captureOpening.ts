import type { StoreApi } from 'zustand';
import type { CommonDraftActions, OpenDraft } from '../stores/createDraftShelf';

/**
 * The interface that all draft stores share. It lacks `setState`, so changes go through the store's
 * actions.
 */
export type DraftSource = Pick<
  StoreApi<OpenDraft & CommonDraftActions>,
  'getState' | 'getInitialState' | 'subscribe'
>;

/** The part of a draft store that identifies its open draft. */
export type OpeningSource = { getState: () => { opening: number; workKey?: number } };

/**
 * A function that returns whether the captured draft is still open. Its properties identify the
 * draft's work.
 */
export type CapturedOpening = (() => boolean) & {
  /** The store that holds the work while it is open. */
  source?: DraftSource;
  workKey?: number;
};

/**
 * Captures the open draft. The returned function reports later whether that draft is still open.
 */
export type CaptureWork = () => CapturedOpening;

/**
 * Call this before a request. The returned function reports later whether the work is still open
 * and its draft hasn't been replaced. If it returns false, ignore the response: no message, reset
 * or navigation.
 */
export function captureOpening<Source extends OpeningSource>(
  source: Source,
): (() => boolean) & { source: Source; workKey?: number } {
  const { opening, workKey } = source.getState();
  return Object.assign(() => source.getState().opening === opening, { source, workKey });
}
