import { apiWorksGetOverview } from '../api';
import { apiWorksToggleLike } from './api';
import { likeEvents } from './likeEvents';
import { type LikeState, toggleLike } from './toggleLike';

/**
 * Toggles the like of a work and shows the new state. If the outcome is unclear, rejects and shows
 * the server's state later.
 */
export async function toggleWorkLike(
  userId: string,
  wasLiked: boolean,
  show: (like: LikeState) => void,
): Promise<void> {
  const reportLike = ({ is_liked, like_count }: LikeState) => {
    likeEvents.emit({ userId, isLiked: is_liked });
    show({ is_liked, like_count });
  };
  const like = await toggleLike(userId, wasLiked, {
    send: (options) => apiWorksToggleLike({ bodyParams: { userId } }, options),
    read: (options) => apiWorksGetOverview({ params: { userId } }, options),
    onLateState: reportLike,
  });
  reportLike(like);
}
