import { useState } from 'react';
import { ApiClientError } from '@/platform/server/ApiClientError';
import { ensureDone } from '@/platform/server/ensureDone';
import type { LookOptions } from '@/platform/server/lookForOutcome';
import { showUnreported } from '@/platform/server/showUnreported';
import type { PostRecord } from '@/shared/social/post';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { message } from '@/ui/overlays/toast/message';
import { apiConfessionsDelete, apiConfessionsGetListByUserId } from '../api';
import { tellPostNews } from '../postNews';

const DELETE_FAILED = '帖子删除失败';

type OwnPost = Pick<PostRecord, 'confession_id' | 'created_at'>;

/** Gives the deleted post, or null when the user thought better of it or the server refused. */
export function useDeleteConfession({ onDeleteFail }: { onDeleteFail?: () => void } = {}) {
  const [isDeleting, setIsDeleting] = useState(false);

  const remove = async (post: OwnPost): Promise<OwnPost | null> => {
    const bodyParams = { id: post.confession_id };
    setIsDeleting(true);
    try {
      await ensureDone(
        async (options) => {
          if (await apiConfessionsDelete({ bodyParams }, options)) return;
          throw new ApiClientError(DELETE_FAILED, { isRefusal: true });
        },
        (options) => isPostGone(post, options),
      );
      message.success('帖子删除成功');
      tellPostNews({ postId: post.confession_id, post: null });
      return post;
    } catch (error) {
      showUnreported(error, DELETE_FAILED);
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
        onConfirm: async () => resolve(await remove(post)),
        onCancel: () => resolve(null),
      }),
    );
  return { deleteConfession, isDeleting };
}

async function isPostGone({ confession_id, created_at }: OwnPost, options: LookOptions) {
  // The page that begins with it.
  const params = { cursor: created_at + 1 };
  const { items } = await apiConfessionsGetListByUserId({ params }, options);
  return !items.some((post) => post.confession_id === confession_id);
}
