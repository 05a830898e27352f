import { readUnlessDeleted } from '@/platform/server/isRefusedAsDeleted';
import { showTapFailure } from '@/platform/server/showFailure';
import type { ColorTone } from '@/shared/color-tone';
import { createInvalidator } from '@/shared/util/timing';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { withLoading } from '@/ui/overlays/toast/message';
import { apiCreationGetDeleteImpact, type CreationDeleteImpact } from './api';
import { buildDeleteBlueprintConfirmContent } from './buildDeleteBlueprintConfirmContent';
import { isWorkDeleted } from './isWorkDeleted';
import { runDeleteCreationBlueprint } from './runDeleteCreationBlueprint';

export type DeleteTexts = { title?: string; content?: string; successMessage?: string };

type ConfirmDeleteOptions = {
  targetUserId: string;
  /** The work's name for the question. Not needed on the work's own page. */
  name?: string;
  copy?: DeleteTexts;
  onDeleted?: (targetUserId: string) => void;
  /** Used instead of `runDeleteCreationBlueprint`. */
  execute?: (targetUserId: string) => unknown;
  theme?: ColorTone;
  /** Checked before the question opens. Returns false if the user has left the page. */
  isWanted?: () => boolean;
};

const invalidateEarlier = createInvalidator();

/** Asks before deleting a work, and names the stories that use it. */
export async function confirmDeleteCreationBlueprint({
  targetUserId,
  name,
  copy: { title = '删除该角色', content = '删除后不可恢复。确定删除？', successMessage } = {},
  onDeleted,
  execute = () => runDeleteCreationBlueprint({ targetUserId, successMessage, onDeleted }),
  theme,
  isWanted = () => true,
}: ConfirmDeleteOptions): Promise<void> {
  const isNewest = invalidateEarlier();
  const params = { targetUserId };
  let impact: CreationDeleteImpact | null;
  try {
    impact = await withLoading('加载中…', () =>
      readUnlessDeleted(
        (options) => apiCreationGetDeleteImpact({ params }, options),
        (options) => isWorkDeleted(targetUserId, options),
      ),
    );
  } catch (error) {
    if (isNewest()) showTapFailure(error, (reason) => `获取删除影响失败：${reason}`);
    return;
  }
  // A late response must not replace the question about the work that was tapped last.
  if (!isNewest() || !isWanted()) return;
  dialog.error({
    title,
    theme,
    content: buildDeleteBlueprintConfirmContent({
      baseContent: name ? `「${name}」${content}` : content,
      skits: impact?.skits ?? [],
    }),
    showCancel: true,
    confirmText: '删除',
    cancelText: '取消',
    dismissBeforeConfirm: true,
    onConfirm: () => execute(targetUserId),
  });
}
