import { readUnlessGone } from '@/platform/server/isRefusedAsGone';
import { showFailure } from '@/platform/server/showFailure';
import type { ColorTone } from '@/shared/color-tone';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { withLoading } from '@/ui/overlays/toast/message';
import { apiCreationGetDeleteImpact, type CreationDeleteImpact } from './api';
import { buildDeleteBlueprintConfirmContent } from './buildDeleteBlueprintConfirmContent';
import { isWorkGone } from './isWorkGone';
import { runDeleteCreationBlueprint } from './runDeleteCreationBlueprint';

export type DeleteCopy = { title?: string; content?: string; successMessage?: string };

type DeleteQuestion = {
  targetUserId: string;
  copy?: DeleteCopy;
  onDeleted?: (targetUserId: string) => void;
  /** Deletes in place of `runDeleteCreationBlueprint`. */
  execute?: (targetUserId: string) => unknown;
  theme?: ColorTone;
  /** Asked before the question opens: false once the user has gone elsewhere. */
  isWanted?: () => boolean;
};

/** Deletes a work after telling which stories need it and asking. */
export async function confirmDeleteCreationBlueprint({
  targetUserId,
  copy: { title = '删除该角色', content = '删除后不可恢复。确定删除？', successMessage } = {},
  onDeleted,
  execute = () => runDeleteCreationBlueprint({ targetUserId, successMessage, onDeleted }),
  theme,
  isWanted = () => true,
}: DeleteQuestion): Promise<void> {
  const params = { targetUserId };
  let impact: CreationDeleteImpact | null;
  try {
    impact = await withLoading('加载中…', () =>
      readUnlessGone(
        (options) => apiCreationGetDeleteImpact({ params }, options),
        (options) => isWorkGone(targetUserId, options),
      ),
    );
  } catch (error) {
    showFailure(error, (reason) => `获取删除影响失败：${reason}`);
    return;
  }
  if (!isWanted()) return;
  dialog.error({
    title,
    theme,
    content: buildDeleteBlueprintConfirmContent({
      baseContent: content,
      skits: impact?.skits ?? [],
    }),
    showCancel: true,
    confirmText: '删除',
    cancelText: '取消',
    dismissBeforeConfirm: true,
    onConfirm: () => execute(targetUserId),
  });
}
