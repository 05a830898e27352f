import { changeOnce } from '@/platform/server/changeOnce';
import { apiWorksGetOverview } from '../api';
import { apiWorksToggleLike, type WorkLikeState } from './api';
import { likeNews } from './likeNews';

/** `isLiked` is how the user saw the heart. */
export async function toggleWorkLike(userId: string, isLiked: boolean): Promise<WorkLikeState> {
  const like = await changeOnce<WorkLikeState>({
    key: `${isLiked ? 'unlike' : 'like'} work ${userId}`,
    write: (options) => apiWorksToggleLike({ bodyParams: { userId } }, options),
    look: async (options) => {
      const work = await apiWorksGetOverview({ params: { userId } }, options);
      if (!work || work.is_liked === isLiked) return null;
      return { is_liked: work.is_liked, like_count: work.like_count };
    },
  });
  likeNews.tell({ userId, isLiked: like.is_liked });
  return like;
}
