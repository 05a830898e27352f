import { createTurns } from '@/platform/server/createTurns';
import type { ReadOptions } from '@/platform/server/readOptions';
import { showPressFailure } from '@/platform/server/showFailure';
import type { WorkComment } from '@/shared/works/records';
import { apiWorksCommentsToggleLike, type CommentLikeState } from './api';
import { readComment } from './readComment';

/**
 * Gives the like button's action. The heart follows each tap at once; the answer to the newest tap
 * decides, and when that one fails the heart goes back to what the server last said.
 */
export function createLikeToggle(
  userId: string,
  show: (commentId: string, likeState: CommentLikeState) => void,
) {
  const waiting = new Map<string, { taps: number; known: CommentLikeState }>();
  const inTurn = createTurns<string>();

  const toggle = (comment: WorkComment, isLiked: boolean) => {
    const id = comment.comment_id;
    const read = async (options: ReadOptions) => {
      const now = await readComment(userId, comment, options);
      return now && { is_liked: now.is_liked, like_count: now.like_count };
    };
    return apiWorksCommentsToggleLike(
      { bodyParams: { commentId: id } },
      {
        ifLost: async (options) => {
          const now = await read(options);
          return now?.is_liked !== isLiked && now;
        },
        showLater: (options) =>
          inTurn(id, async () => {
            const now = await read(options);
            if (!now) return;
            const likes = waiting.get(id);
            if (likes) likes.known = now;
            else show(id, now);
          }),
      },
    );
  };

  return async (comment: WorkComment): Promise<void> => {
    const { comment_id, is_liked, like_count } = comment;
    const likes = waiting.get(comment_id) ?? { taps: 0, known: { is_liked, like_count } };
    waiting.set(comment_id, likes);
    likes.taps += 1;
    const mine = likes.taps;
    show(comment_id, { is_liked: !is_liked, like_count: like_count + (is_liked ? -1 : 1) });
    try {
      await inTurn(comment_id, async () => {
        // After a tap that failed, the next one may ask for what is there already.
        if (likes.known.is_liked === is_liked) likes.known = await toggle(comment, is_liked);
      });
    } catch (error) {
      showPressFailure(error, '操作失败');
    }
    if (mine !== likes.taps) return;
    waiting.delete(comment_id);
    show(comment_id, likes.known);
  };
}
