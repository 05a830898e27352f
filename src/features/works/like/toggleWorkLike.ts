import { createTurns } from '@/platform/server/createTurns';
import type { ReadOptions } from '@/platform/server/readOptions';
import { apiWorksGetOverview } from '../api';
import { apiWorksToggleLike, type WorkLikeState } from './api';
import { likeNews } from './likeNews';

/** What is read while a toggle is on its way would bring the old heart back. */
const inTurn = createTurns<string>();

/**
 * `isLiked` is how the user saw the heart. `show` hears of it again when the server carries it out
 * after its user was told that nobody knows.
 */
export async function toggleWorkLike(
  userId: string,
  isLiked: boolean,
  show: (like: WorkLikeState) => void,
): Promise<void> {
  const read = async (options: ReadOptions) => {
    const work = await apiWorksGetOverview({ params: { userId } }, options);
    return work && { is_liked: work.is_liked, like_count: work.like_count };
  };
  const tell = (like: WorkLikeState) => {
    likeNews.tell({ userId, isLiked: like.is_liked });
    show(like);
  };
  const toggle = () =>
    apiWorksToggleLike(
      { bodyParams: { userId } },
      {
        ifLost: async (options) => {
          const now = await read(options);
          return now?.is_liked !== isLiked && now;
        },
        showLater: (options) =>
          inTurn(userId, async () => {
            const now = await read(options);
            if (now) tell(now);
          }),
      },
    );
  tell(await inTurn(userId, toggle));
}
