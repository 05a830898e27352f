import { type LikeState, toggleLike } from '@/features/works/like/toggleLike';
import { showTapFailure } from '@/platform/server/showFailure';
import type { WorkComment } from '@/shared/works/records';
import { apiWorksCommentsToggleLike } from './api';
import { readComment } from './readComment';

/**
 * Creates the like button's action. The heart changes with each tap. When the last request ends,
 * the heart shows the last state known from the server.
 */
export function createLikeToggle(
  userId: string,
  show: (commentId: string, like: LikeState) => void,
) {
  const pendingLikes = new Map<string, { taps: number; known: LikeState }>();

  return async (comment: WorkComment): Promise<void> => {
    const { comment_id: id, is_liked, like_count } = comment;
    const likes = pendingLikes.get(id) ?? { taps: 0, known: { is_liked, like_count } };
    pendingLikes.set(id, likes);
    likes.taps += 1;
    const tapNumber = likes.taps;
    const expected = { is_liked: !is_liked, like_count: like_count + (is_liked ? -1 : 1) };
    show(id, expected);
    try {
      await toggleLike(id, is_liked, {
        send: async (options) => {
          // Sends nothing if the server already has the wanted state, for example after the
          // previous tap's request failed.
          if (likes.known.is_liked === is_liked) {
            const bodyParams = { commentId: id };
            const answer = await apiWorksCommentsToggleLike({ bodyParams }, options);
            likes.known = { ...expected, ...answer };
          }
          return likes.known;
        },
        read: (options) => readComment(userId, comment, options),
        onLateState: (now) => {
          const newer = pendingLikes.get(id);
          if (newer) newer.known = now;
          else show(id, now);
        },
      });
    } catch (error) {
      showTapFailure(error, '操作失败');
    }
    if (tapNumber !== likes.taps) return;
    pendingLikes.delete(id);
    show(id, likes.known);
  };
}
