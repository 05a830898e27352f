import { createTurns } from '@/platform/server/createTurns';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { ReadOptions } from '@/platform/server/readOptions';

export type LikeState = { is_liked: boolean; like_count: number };

/** Runs requests for an item in sequence, so that a read can't restore the old state. */
const inTurn = createTurns<string>();

/**
 * Toggles the like of a work or a comment. `isLiked` is the state that the user saw, so that a
 * retry doesn't undo the like. If the result was unclear, `showLater` receives the final state.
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
