import { captureOpening, type OpeningSource } from '@/features/creation-kit/session/captureOpening';
import { showFailure } from '@/platform/server/showFailure';
import { CREATION_DRAFT_SAVE_SUCCESS_MESSAGE } from '@/shared/creation/hints';
import { message, withLoading } from '@/ui/overlays/toast/message';
import { sendNewest } from './assertNewest';
import { saveWork, type WorkToWrite } from './writeWork';

/**
 * Saves the open work of a draft store. A success message appears only if the work is still open.
 */
export async function runSave(store: OpeningSource, work: WorkToWrite): Promise<void> {
  const isSameOpening = captureOpening(store);
  const save = () => saveWork(work);
  try {
    const targetUserId = await sendNewest(
      work.targetUserId ? save : () => withLoading('正在保存草稿…', save),
    );
    if (targetUserId && isSameOpening()) message.success(CREATION_DRAFT_SAVE_SUCCESS_MESSAGE);
  } catch (error) {
    if (isSameOpening()) showFailure(error, (reason) => `保存失败：${reason}`);
  }
}
