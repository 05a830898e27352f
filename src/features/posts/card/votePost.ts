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
  const isSame = (reloadedPost: VotedPost) =>
    nickname
      ? isLiked(reloadedPost) === isLiked(post)
      : reloadedPost.vote_score === post.vote_score;
  const readPost = async (options: ReadOptions) => {
    const reloadedPost = await apiConfessionsGetPublicById({ params: { id } }, options);
    if (reloadedPost) notifyPostChange({ postId: id, post: reloadedPost });
    return reloadedPost;
  };
  return apiConfessionsVotesVote(
    { bodyParams: { related_type: 'confession', related_id: id, vote_type } },
    {
      requiredField: 'vote_score',
      ifLost: async (options) => {
        const reloadedPost = await readPost(options);
        if (!reloadedPost || isSame(reloadedPost)) return null;
        return {
          vote_type: isLiked(reloadedPost) ? VoteType.UPVOTE : VoteType.NO_VOTE,
          vote_score: reloadedPost.vote_score,
        };
      },
      refreshLater: readPost,
    },
  );
}
