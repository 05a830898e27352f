import { createWriteQueue } from '@/platform/server/createWriteQueue';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { ReadOptions } from '@/platform/server/readOptions';

export type LikeState = { is_liked: boolean; like_count: number };

/** Runs an item's requests one after another, so that a slow read can't show an outdated state. */
const queueWrite = createWriteQueue<string>();

/**
 * Toggles the like of a work or a comment. `isLiked` is the state that the user saw, so that a
 * retry doesn't undo the like. If the outcome is unclear, `onLateState` receives the state from a
 * later check.
 */
export function toggleLike(
  id: string,
  isLiked: boolean,
  item: {
    send: (options: ApiCallOptions<LikeState>) => Promise<LikeState>;
    read: (options: ReadOptions) => Promise<LikeState | null | undefined>;
    onLateState: (like: LikeState) => void;
  },
): Promise<LikeState> {
  const ifLost = async (options: ReadOptions) => {
    const now = await item.read(options);
    return now?.is_liked !== isLiked && now;
  };
  const readLater = async (options: ReadOptions) => {
    const now = await item.read(options);
    if (now) item.onLateState(now);
  };
  const refreshLater = (options: ReadOptions) => queueWrite(id, () => readLater(options));
  return queueWrite(id, () => item.send({ ifLost, refreshLater }));
}
