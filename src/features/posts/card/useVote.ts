import { useState } from 'react';
import { showTapFailure } from '@/platform/server/showFailure';
import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import { VoteType } from '@/shared/social/moderation';
import type { VoteResult } from '@/shared/social/post';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { type VotedPost, votePost } from './votePost';

type VoteHandlers = {
  onVoteChange?: (result: VoteResult) => void;
  /** Called when a vote has failed. The server may still have counted it. */
  onVoteFail?: () => void;
};

/** The viewer's like of a post. A tap changes the count only after the server has responded. */
export function useVote(post: VotedPost, { onVoteChange, onVoteFail }: VoteHandlers = {}) {
  // Ignored as soon as the caller passes a newer record of the post.
  const [lastVote, setLastVote] = useState<{ post: VotedPost; result: VoteResult }>();
  const [isVoting, setIsVoting] = useState(false);
  const guard = usePressGuard();
  const result = lastVote?.post === post ? lastVote.result : undefined;

  const vote = async (vote_type: VoteType) => {
    setIsVoting(true);
    try {
      const newResult = await votePost(post, vote_type);
      setLastVote({ post, result: newResult });
      onVoteChange?.(newResult);
    } catch (error) {
      showTapFailure(error, '操作失败，请稍后重试');
      onVoteFail?.();
    } finally {
      setIsVoting(false);
    }
  };

  return {
    voteBehavior: result?.vote_type ?? VoteType.NO_VOTE,
    voteScore: result?.vote_score ?? post.vote_score,
    isVoting,
    /** A guest's like isn't sent after the sign-in, because it could remove an earlier like. */
    handleVote: async (voteType: VoteType): Promise<void> => {
      if (LoginGate.ensure({ entry: LoginGateEntry.Action })) await guard(() => vote(voteType));
    },
  };
}
