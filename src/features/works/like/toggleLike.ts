import { createTurns } from '@/platform/server/createTurns';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { ReadOptions } from '@/platform/server/readOptions';

export type LikeState = { is_liked: boolean; like_count: number };

/** What is read while a toggle is on its way would bring the old heart back. */
const inTurn = createTurns<string>();

/**
 * Flips the like of a work or a comment, which a second try would undo. `isLiked` is how the user saw
 * the heart; `showLater` hears what the server has after they were told that nobody knows.
 */
export function toggleLike(
  id: string,
  isLiked: boolean,
  thing: {
    send: (options: ApiCallOptions<LikeState>) => Promise<LikeState>;
    read: (options: ReadOptions) => Promise<LikeState | null | undefined>;
    showLater: (like: LikeState) => void;
  },
): Promise<LikeState> {
  const ifLost = async (options: ReadOptions) => {
    const now = await thing.read(options);
    return now?.is_liked !== isLiked && now;
  };
  const readLater = async (options: ReadOptions) => {
    const now = await thing.read(options);
    if (now) thing.showLater(now);
  };
  const showLater = (options: ReadOptions) => inTurn(id, () => readLater(options));
  return inTurn(id, () => thing.send({ ifLost, showLater }));
}
