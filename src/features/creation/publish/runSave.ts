import { noteOpening, type OpeningSource } from '@/features/creation-kit/session/noteOpening';
import { showFailure } from '@/platform/server/showFailure';
import { CREATION_DRAFT_SAVE_SUCCESS_MESSAGE } from '@/shared/creation/hints';
import { message, withLoading } from '@/ui/overlays/toast/message';
import type { startSending } from './startSending';
import { saveWork } from './writeWork';

/** Saves the work that is open in a draft store. Nobody is told once another one is open there. */
export async function runSave(
  store: OpeningSource,
  { work, noteSaved }: Pick<ReturnType<typeof startSending>, 'work' | 'noteSaved'>,
): Promise<void> {
  const isSameOpening = noteOpening(store);
  try {
    if (work.targetUserId) await saveWork(work);
    else await withLoading('正在保存草稿…', () => saveWork(work));
  } catch (error) {
    if (isSameOpening()) showFailure(error, (reason) => `保存失败：${reason}`);
    return;
  }
  noteSaved();
  if (isSameOpening()) message.success(CREATION_DRAFT_SAVE_SUCCESS_MESSAGE);
}
