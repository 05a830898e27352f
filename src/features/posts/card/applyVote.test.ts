import { VoteType } from '@/shared/social/moderation';
import { applyVote } from './applyVote';

test.each([
  ['lists a new liker first', VoteType.UPVOTE, '我', ['小雨'], ['我', '小雨']],
  ['lists a liker only once', VoteType.UPVOTE, '我', ['小雨', '我'], ['小雨', '我']],
  [
    'removes the name everywhere when the like is removed',
    VoteType.NO_VOTE,
    '我',
    ['我', '小雨', '我'],
    ['小雨'],
  ],
  ["counts a user without a name, but doesn't list them", VoteType.UPVOTE, '', ['小雨'], ['小雨']],
  ['starts a list of names if the post has none', VoteType.UPVOTE, '我', undefined, ['我']],
])('%s', (_case, vote_type, nickname, liker_nicknames, expected) => {
  expect(applyVote({ liker_nicknames }, { vote_type, vote_score: 7 }, nickname)).toEqual({
    vote_score: 7,
    liker_nicknames: expected,
  });
});
