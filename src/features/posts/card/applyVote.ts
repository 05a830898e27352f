import { VoteType } from '@/shared/social/moderation';
import type { PostRecord, VoteResult } from '@/shared/social/post';

/** Returns a post's like count and the names of its likers after the user's vote. */
export function applyVote(
  post: Pick<PostRecord, 'liker_nicknames'>,
  { vote_type, vote_score }: VoteResult,
  nickname: string | null | undefined,
): Pick<PostRecord, 'vote_score' | 'liker_nicknames'> {
  const liker_nicknames = post.liker_nicknames ?? [];
  if (!nickname) return { vote_score, liker_nicknames };
  const isListed = liker_nicknames.includes(nickname);
  if (vote_type === VoteType.UPVOTE) {
    return {
      vote_score,
      liker_nicknames: isListed ? liker_nicknames : [nickname, ...liker_nicknames],
    };
  }
  return { vote_score, liker_nicknames: liker_nicknames.filter((name) => name !== nickname) };
}
