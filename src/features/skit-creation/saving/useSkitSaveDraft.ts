import { saveWork } from '@/features/creation/publish/writeWork';
import { useSessionGuard } from '@/features/creation-kit/session/useSessionGuard';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { showFailure } from '@/platform/server/showFailure';
import { CREATION_DRAFT_SAVE_SUCCESS_MESSAGE } from '@/shared/creation/hints';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message, withLoading } from '@/ui/overlays/toast/message';
import { startSendingSkit } from './startSendingSkit';
import { useSkitWrites, whileSavingSkit } from './useSkitWrites';

export function useSkitSaveDraft() {
  const note = useSessionGuard(useSkitCreateStore);
  const guard = usePressGuard();
  const { savingDraft } = useSkitWrites();

  const save = async () => {
    const { isSameOpening } = note();
    const { work, noteSaved } = startSendingSkit();
    try {
      await whileSavingSkit(work.workKey, () =>
        work.targetUserId ? saveWork(work) : withLoading('正在保存草稿…', () => saveWork(work)),
      );
    } catch (error) {
      if (isSameOpening()) showFailure('保存失败：', error);
      return;
    }
    noteSaved();
    if (isSameOpening()) message.success(CREATION_DRAFT_SAVE_SUCCESS_MESSAGE);
  };
  return { savingDraft, handleSaveDraft: () => guard(save) };
}
