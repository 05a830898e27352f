import { ColorTone } from '@/shared/color-tone';
import type { CreationPublishMeta } from '@/shared/creation/blueprint';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { apiCreationCancelReview } from './api';
import type { SwitchDraft } from './useDraftSwitch';

/**
 * Asks for confirmation. Cancelling the review makes the submitted version the saved draft again.
 */
export function askToCancelReview(
  switchDraft: SwitchDraft,
  meta: CreationPublishMeta | null,
): void {
  dialog.confirm({
    theme: ColorTone.Dark,
    title: '取消审核？',
    content: '取消后，该版本将恢复为可编辑草稿，原草稿将被覆盖。',
    confirmText: '确认取消审核',
    cancelText: '继续审核',
    destructiveConfirm: true,
    dismissBeforeConfirm: true,
    onConfirm: () =>
      switchDraft({
        send: apiCreationCancelReview,
        // The review was cancelled if the submitted version is neither in review, nor rejected, nor
        // live.
        isDone: ({ pending_review_version_status, current_version_id }) =>
          !pending_review_version_status && current_version_id !== meta?.pending_review_version_id,
        busyText: '正在取消审核…',
        successText: '已取消审核',
        failurePrefix: '取消审核失败：',
      }),
  });
}
