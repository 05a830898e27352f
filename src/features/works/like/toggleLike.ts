import { createWriteQueue } from '@/platform/server/createWriteQueue';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { ReadOptions } from '@/platform/server/readOptions';

export type LikeState = { is_liked: boolean; like_count: number };

/**
 * Runs the requests for the same work or comment one after another. Otherwise a slow read could
 * replace the result of a newer tap.
 */
const queueRequest = createWriteQueue<string>();

/**
 * Toggles the like of a work or a comment. `wasLiked` is the state that the user saw before the
 * tap, so that a retry can notice that an earlier attempt has already changed it. `onLateState`
 * receives the server's state if the outcome stays unclear or an earlier like can't be restored.
 */
export function toggleLike(
  id: string,
  wasLiked: boolean,
  item: {
    send: (options: ApiCallOptions<LikeState>) => Promise<LikeState>;
    read: (options: ReadOptions) => Promise<LikeState | null | undefined>;
    onLateState: (like: LikeState) => void;
  },
): Promise<LikeState> {
  const ifLost = async (options: ReadOptions) => {
    const now = await item.read(options);
    return now?.is_liked !== wasLiked && now;
  };
  const reportServerState = async (options: ReadOptions) => {
    const now = await item.read(options);
    if (now) item.onLateState(now);
  };
  const refreshLater = (options: ReadOptions) => queueRequest(id, () => reportServerState(options));
  const send = () => item.send({ requiredField: 'is_liked', ifLost, refreshLater });
  return queueRequest(id, async () => {
    const like = await send();
    if (like.is_liked !== wasLiked) return like;
    // The tapped heart was outdated, for example because the user was a guest. The request has then
    // done the opposite of what the user wanted, so it is repeated.
    return send().catch((error) => {
      item.onLateState(like);
      throw error;
    });
  });
}
