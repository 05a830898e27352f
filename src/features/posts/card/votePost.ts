import type { ReadOptions } from '@/platform/server/readOptions';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { VoteType } from '@/shared/social/moderation';
import type { PostRecord, VoteResult } from '@/shared/social/post';
import { apiConfessionsGetPublicById, apiConfessionsVotesVote } from '../api';
import { notifyPostChange } from '../postChanges';

export type VotedPost = Pick<PostRecord, 'confession_id' | 'vote_score' | 'liker_nicknames'>;

/**
 * Toggles the viewer's like of a post. If the response is lost, the post is reloaded, because a
 * second request would undo the first.
 */
export function votePost(post: VotedPost, vote_type: VoteType): Promise<VoteResult> {
  const id = post.confession_id;
  const nickname = useGlobalAuthStore.getState().authData?.user.nickname;
  const isLiked = ({ liker_nicknames }: VotedPost) =>
    Boolean(nickname && liker_nicknames?.includes(nickname));
  // Posts don't say whether the viewer likes them, so this compares the names of the likers. For a
  // viewer without a name, it compares the like count.
  const isSame = (now: VotedPost) =>
    nickname ? isLiked(now) === isLiked(post) : now.vote_score === post.vote_score;
  const readPost = async (options: ReadOptions) => {
    const now = await apiConfessionsGetPublicById({ params: { id } }, options);
    if (now) notifyPostChange({ postId: id, post: now });
    return now;
  };
  return apiConfessionsVotesVote(
    { bodyParams: { related_type: 'confession', related_id: id, vote_type } },
    {
      ifLost: async (options) => {
        const now = await readPost(options);
        if (!now || isSame(now)) return null;
        return {
          vote_type: isLiked(now) ? VoteType.UPVOTE : VoteType.NO_VOTE,
          vote_score: now.vote_score,
        };
      },
      refreshLater: readPost,
    },
  );
}
