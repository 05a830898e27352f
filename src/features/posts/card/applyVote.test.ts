import { VoteType } from '@/shared/social/moderation';
import { applyVote } from './applyVote';

test.each([
  ['a like comes first', VoteType.UPVOTE, '我', ['小雨'], ['我', '小雨']],
  ['a like is listed once', VoteType.UPVOTE, '我', ['小雨', '我'], ['小雨', '我']],
  [
    'a withdrawn like is removed at any position',
    VoteType.NO_VOTE,
    '我',
    ['我', '小雨', '我'],
    ['小雨'],
  ],
  ['a user without a name is only counted', VoteType.UPVOTE, '', ['小雨'], ['小雨']],
  ['names may be missing', VoteType.UPVOTE, '我', undefined, ['我']],
])('%s', (_case, vote_type, nickname, liker_nicknames, expected) => {
  expect(applyVote({ liker_nicknames }, { vote_type, vote_score: 7 }, nickname)).toEqual({
    vote_score: 7,
    liker_nicknames: expected,
  });
});
