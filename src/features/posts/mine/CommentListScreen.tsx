import { useState } from 'react';
import { showFailure } from '@/platform/server/showFailure';
import type { CommentRecord } from '@/shared/social/comment';
import { SearchableList } from '@/ui/list/SearchableList';
import { useSearchableList } from '@/ui/list/useSearchableList';
import { message } from '@/ui/overlays/toast/message';
import { apiConfessionsCommentsGetListByUserId } from '../api';
import { deleteComment } from '../deleteComment';
import { CommentItem } from './CommentItem';

export function CommentListScreen() {
  const list = useSearchableList({
    loadData: apiConfessionsCommentsGetListByUserId,
    errorMessagePrefix: 'Failed to load comments',
  });
  const [isDeleting, setIsDeleting] = useState(false);

  const remove = async (comment: CommentRecord) => {
    setIsDeleting(true);
    try {
      await deleteComment(comment, 'Failed to delete comment');
    } catch (error) {
      showFailure(error, 'Failed to delete comment');
      return;
    } finally {
      setIsDeleting(false);
    }
    message.success('Comment deleted successfully');
    list.pagination.removeItem((row) => row.comment_id === comment.comment_id);
  };

  return (
    <SearchableList
      list={list}
      placeholder="Search comments..."
      searchTrackName="搜索评论记录"
      emptyText="You haven't created any comments yet"
      emptyIcon="comment-outline"
      keyExtractor={(comment) => comment.comment_id}
      renderItem={(comment) => (
        <CommentItem comment={comment} isDeleting={isDeleting} onDelete={remove} />
      )}
    />
  );
}
