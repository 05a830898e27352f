import type { DraftSource } from '@/features/creation-kit/session/captureOpening';
import type { ShelfReads } from '@/features/creation-kit/stores/createDraftShelf';
import type { CreationDraft } from '@/shared/creation/types';
import { message } from '@/ui/overlays/toast/message';
import { askWhichText } from '../open-editor/askWhichText';

type KeptWork = { store: DraftSource; workId: string; workKey: number };

/**
 * Who has opened another work meanwhile is asked when they come back. True when the author goes on with
 * the text of this device.
 */
async function tell(
  { store, workKey }: KeptWork,
  met: ReturnType<ShelfReads['receiveSaved']>,
  { isSent = false } = {},
): Promise<boolean> {
  if (store.getState().workKey !== workKey) return false;
  if (met === 'foreign') return askWhichText(store, { isSent });
  if (met === 'replaced') message.info('已换成别处保存的新内容');
  return false;
}

/** Called before the saved draft is asked for; what it gives takes the answer. */
export function awaitSaved(work: KeptWork): (saved: CreationDraft) => void {
  const { watchSaved, receiveSaved } = work.store.getState();
  const isNewest = watchSaved(work.workId);
  return (saved) => {
    if (isNewest()) void tell(work, receiveSaved(work.workId, saved));
  };
}

/** `isSentAnyway` tells the author why. */
export class NothingSent extends Error {
  constructor(readonly isSentAnyway: () => Promise<boolean> = async () => false) {
    super('没有发送');
  }
}

/** Right before a text is sent: stops where it would end one that another device has saved meanwhile. */
export function assertNewest(work: KeptWork, saved: CreationDraft): void {
  const met = work.store.getState().receiveSaved(work.workId, saved);
  if (met) throw new NothingSent(() => tell(work, met, { isSent: true }));
}

/** For a press that sends a text. Null when nothing was sent, which its author knows. */
export async function sendNewest<Answer>(send: () => Promise<Answer>): Promise<Answer | null> {
  try {
    return await send();
  } catch (error) {
    if (!(error instanceof NothingSent)) throw error;
    return (await error.isSentAnyway()) ? sendNewest(send) : null;
  }
}
