import { useState } from 'react';
import { showFailure } from '@/platform/server/showFailure';
import { usePressGuard } from '@/ui/controls/usePressGuard';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { message, withLoading } from '@/ui/overlays/toast/message';
import { apiCreationDeleteBlueprint, apiCreationGetDeleteImpact } from './api';
import { buildDeleteBlueprintConfirmContent } from './buildDeleteBlueprintConfirmContent';

type DeleteOptions = {
  copy?: { title?: string; content?: string; successMessage?: string };
  onDeleted?: (targetUserId: string) => void;
};

/** Deletes a work of the viewer's own after telling which stories need it. */
export function useDeleteCreationBlueprint({ copy = {}, onDeleted }: DeleteOptions = {}) {
  const {
    title = '删除该角色',
    content = '删除后不可恢复。确定删除？',
    successMessage = '已删除该角色',
  } = copy;
  const [deleting, setDeleting] = useState(false);
  const guard = usePressGuard();

  const remove = async (targetUserId: string) => {
    setDeleting(true);
    try {
      await withLoading('正在删除…', () =>
        apiCreationDeleteBlueprint({ params: { targetUserId } }),
      );
    } catch (error) {
      showFailure('', error);
      return;
    } finally {
      setDeleting(false);
    }
    message.success(successMessage);
    onDeleted?.(targetUserId);
  };

  const ask = async (targetUserId: string) => {
    try {
      const { skits } = await withLoading('加载中…', () =>
        apiCreationGetDeleteImpact({ params: { targetUserId } }),
      );
      dialog.error({
        title,
        content: buildDeleteBlueprintConfirmContent({ baseContent: content, skits }),
        showCancel: true,
        confirmText: '删除',
        cancelText: '取消',
        dismissBeforeConfirm: true,
        onConfirm: () => remove(targetUserId),
      });
    } catch (error) {
      showFailure('获取删除影响失败：', error);
    }
  };
  return {
    deleting,
    confirmDeleteBlueprint: (targetUserId: string) => guard(() => ask(targetUserId)),
  };
}
