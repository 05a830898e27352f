import { useState } from 'react';
import { showUnreported } from '@/platform/server/showUnreported';
import type { PostRecord } from '@/shared/social/post';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { message } from '@/ui/overlays/toast/message';
import { apiConfessionsDelete } from '../api';

/** Gives the deleted post, or null when the user thought better of it or the server refused. */
export function useDeleteConfession({ onDeleteFail }: { onDeleteFail?: () => void } = {}) {
  const [isDeleting, setIsDeleting] = useState(false);

  const remove = async (id: string): Promise<PostRecord | null> => {
    setIsDeleting(true);
    try {
      const deleted = await apiConfessionsDelete({ bodyParams: { id } });
      if (deleted) message.success('帖子删除成功');
      return deleted;
    } catch (error) {
      showUnreported(error, '帖子删除失败');
      onDeleteFail?.();
      return null;
    } finally {
      setIsDeleting(false);
    }
  };

  const deleteConfession = (id: string): Promise<PostRecord | null> =>
    new Promise((resolve) =>
      dialog.confirm({
        title: '删除帖子',
        content: '确定要删除吗？此操作无法撤销。',
        confirmText: '删除',
        cancelText: '取消',
        destructiveConfirm: true,
        onConfirm: async () => resolve(await remove(id)),
        onCancel: () => resolve(null),
      }),
    );
  return { deleteConfession, isDeleting };
}
