import { showUnreported } from '@/platform/server/showUnreported';
import type { WorkComment } from '@/shared/works/records';
import { apiWorksCommentsToggleLike, type CommentLikeState } from './api';

/**
 * Gives the like button's action. The heart follows each tap at once; the answer to the newest tap
 * decides, and when that one fails the heart goes back to what the server last said.
 */
export function createLikeToggle(show: (commentId: string, likeState: CommentLikeState) => void) {
  const waiting = new Map<string, { taps: number; known: CommentLikeState }>();

  return async ({ comment_id, is_liked, like_count }: WorkComment): Promise<void> => {
    const likes = waiting.get(comment_id) ?? { taps: 0, known: { is_liked, like_count } };
    waiting.set(comment_id, likes);
    likes.taps += 1;
    const mine = likes.taps;
    show(comment_id, { is_liked: !is_liked, like_count: like_count + (is_liked ? -1 : 1) });
    try {
      likes.known = await apiWorksCommentsToggleLike({ bodyParams: { commentId: comment_id } });
    } catch (error) {
      showUnreported(error, '操作失败');
    }
    if (mine !== likes.taps) return;
    waiting.delete(comment_id);
    show(comment_id, likes.known);
  };
}
