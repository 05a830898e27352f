import { noteOpening, type OpeningSource } from '@/features/creation-kit/session/noteOpening';
import { useIsRunning, whileRunning } from '@/features/creation-kit/session/running';
import { showFailure } from '@/platform/server/showFailure';
import { ColorTone } from '@/shared/color-tone';
import { usePressGuard } from '@/ui/controls/usePressGuard';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { message } from '@/ui/overlays/toast/message';
import { apiCreationCancelReview } from './api';

type CancelOptions = {
  store: OpeningSource;
  targetUserId: string | null;
  /** The version in review has become the saved draft. */
  onCancelled: () => unknown;
};

/** `cancellingReview` lasts until the draft is here: what is typed before would go with the old one. */
export function useCancelCreationReview({ store, targetUserId, onCancelled }: CancelOptions) {
  const runName = `cancel review ${targetUserId}`;
  const cancellingReview = useIsRunning(runName);
  const guard = usePressGuard();

  const cancel = async (id: string) => {
    const isSameOpening = noteOpening(store);
    await whileRunning(runName, async () => {
      if (!(await cancelReview(id)) || !isSameOpening()) return;
      message.success('已取消审核');
      await onCancelled();
    });
  };

  const handleCancelReview = () => {
    if (!targetUserId || cancellingReview) return;
    dialog.confirm({
      theme: ColorTone.Dark,
      title: '取消审核？',
      content: '取消后，该版本将恢复为可编辑草稿，原草稿将被覆盖。',
      confirmText: '确认取消审核',
      cancelText: '继续审核',
      destructiveConfirm: true,
      dismissBeforeConfirm: true,
      onConfirm: () => guard(() => cancel(targetUserId)),
    });
  };
  return { cancellingReview, handleCancelReview };
}

async function cancelReview(targetUserId: string): Promise<boolean> {
  try {
    await apiCreationCancelReview({ params: { targetUserId } });
    return true;
  } catch (error) {
    showFailure('取消审核失败：', error);
    return false;
  }
}
