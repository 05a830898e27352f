import { useState } from 'react';
import { showTapFailure } from '@/platform/server/showFailure';
import type { PostRecord } from '@/shared/social/post';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { message } from '@/ui/overlays/toast/message';
import { apiConfessionsDelete, apiConfessionsGetListByUserId } from '../api';
import { deleteOwn } from '../deleteOwn';
import { notifyPostChange } from '../postChanges';

const DELETE_FAILED = '帖子删除失败';

type OwnPost = Pick<PostRecord, 'confession_id' | 'created_at'>;

/**
 * `deleteConfession` asks for confirmation first. It returns the deleted post, or null if the user
 * cancels or the deletion fails.
 */
export function useDeleteConfession({ onDeleteFail }: { onDeleteFail?: () => void } = {}) {
  const [isDeleting, setIsDeleting] = useState(false);

  const remove = async (post: OwnPost): Promise<OwnPost | null> => {
    setIsDeleting(true);
    try {
      await deleteOwn({
        id: post.confession_id,
        created_at: post.created_at,
        send: apiConfessionsDelete,
        readList: apiConfessionsGetListByUserId,
        idOf: ({ confession_id }) => confession_id,
        failureText: DELETE_FAILED,
      });
      message.success('帖子删除成功');
      notifyPostChange({ postId: post.confession_id, post: null });
      return post;
    } catch (error) {
      showTapFailure(error, DELETE_FAILED);
      onDeleteFail?.();
      return null;
    } finally {
      setIsDeleting(false);
    }
  };

  const deleteConfession = (post: OwnPost): Promise<OwnPost | null> =>
    new Promise((resolve) =>
      dialog.confirm({
        title: '删除帖子',
        content: '确定要删除吗？此操作无法撤销。',
        confirmText: '删除',
        cancelText: '取消',
        destructiveConfirm: true,
        onConfirm: () => {
          const removal = remove(post);
          resolve(removal);
          return removal;
        },
        onCancel: () => resolve(null),
      }),
    );
  return { deleteConfession, isDeleting };
}
