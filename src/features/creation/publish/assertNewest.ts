import type { DraftSource } from '@/features/creation-kit/session/captureOpening';
import type { MergeOutcome } from '@/features/creation-kit/stores/draftTexts';
import type { CreationDraft } from '@/shared/creation/types';
import { message } from '@/ui/overlays/toast/message';
import { askWhichText } from '../open-editor/askWhichText';

type WorkRef = { store: DraftSource; workId: string; workKey: number };

/**
 * Informs the author that a text was saved elsewhere. If this device has unsaved text, lets the
 * author choose, and returns true if they choose the text of this device. Does nothing if another
 * work is open, because the author is asked on reopening this one.
 */
async function reportNewerText(
  { store, workKey }: WorkRef,
  outcome: MergeOutcome,
  { willSend = false } = {},
): Promise<boolean> {
  if (store.getState().workKey !== workKey) return false;
  if (outcome === 'conflict') return askWhichText(store, { willSend });
  if (outcome === 'replaced') message.info('已换成别处保存的新内容');
  return false;
}

/** Call this before fetching the saved draft, then pass the draft to the returned function. */
export function prepareDraftReceiver(work: WorkRef): (saved: CreationDraft) => void {
  const { findSaved, receiveSaved } = work.store.getState();
  const savedBefore = findSaved(work.workId);
  return (saved) => {
    // If the text was saved or loaded in the meantime, this response is stale.
    if (findSaved(work.workId) !== savedBefore) return;
    void reportNewerText(work, receiveSaved(work.workId, saved));
  };
}

/**
 * Thrown instead of sending a text. `confirmSending` returns whether the author wants to send the
 * text nevertheless.
 */
export class NotSentError extends Error {
  constructor(readonly confirmSending: () => Promise<boolean> = async () => false) {
    super('没有发送');
  }
}

/**
 * Call this right before sending a text. Throws if that would overwrite a text that another device
 * has saved in the meantime.
 */
export function assertNewest(work: WorkRef, saved: CreationDraft): void {
  const outcome = work.store.getState().receiveSaved(work.workId, saved);
  if (outcome) throw new NotSentError(() => reportNewerText(work, outcome, { willSend: true }));
}

/**
 * Calls `send`. If it throws a `NotSentError` and the author wants to send the text nevertheless,
 * calls it again. Returns null if nothing was sent; the caller needn't show a message then.
 */
export async function sendNewest<Result>(send: () => Promise<Result>): Promise<Result | null> {
  try {
    return await send();
  } catch (error) {
    if (!(error instanceof NotSentError)) throw error;
    return (await error.confirmSending()) ? sendNewest(send) : null;
  }
}
