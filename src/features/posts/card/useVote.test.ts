import { act, renderHook } from '@testing-library/react-native';
import { useState } from 'react';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { forgetUser } from '@/platform/session/userScopedStores';
import { VoteType } from '@/shared/social/moderation';
import { usePostChanges } from '../postChanges';
import { useVote } from './useVote';
import type { VotedPost } from './votePost';

const postWithScore = (vote_score: number) => ({ confession_id: '7', vote_score });

beforeEach(() => {
  forgetUser(); // also forgets likes with an unknown result
  useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id: 1 } });
});

test('shows the like count from the response until the post is reloaded', async () => {
  fakeServer(() => ({ data: { vote_type: VoteType.UPVOTE, vote_score: 6 } }));
  const hook = await renderHook((post: ReturnType<typeof postWithScore>) => useVote(post), {
    initialProps: postWithScore(5),
  });
  await act(() => hook.result.current.handleVote(VoteType.UPVOTE));
  expect(hook.result.current).toMatchObject({ voteScore: 6, voteBehavior: VoteType.UPVOTE });

  // Another user has removed their like, so the count is the same as before.
  await hook.rerender(postWithScore(5));
  expect(hook.result.current.voteScore).toBe(5);
});

test('a rejected like changes nothing and calls onVoteFail', async () => {
  fakeServer(() => ({ success: false, error: '忙' }));
  const onVoteFail = jest.fn();
  const post = postWithScore(5);
  const { result } = await renderHook(() => useVote(post, { onVoteFail }));
  await act(() => result.current.handleVote(VoteType.UPVOTE));
  expect(result.current).toMatchObject({ voteScore: 5, isVoting: false });
  expect(onVoteFail).toHaveBeenCalledTimes(1);
});

const unlikedPost = { confession_id: '7', vote_score: 5, liker_nicknames: ['阿禾'] };

test.each([
  ["counted together with another user's like", ['阿禾', '小满', '小舟'], 7, VoteType.UPVOTE],
  ['never counted, although another user now likes the post', ['阿禾', '小舟'], 5, undefined],
])(
  'after a lost response, recognises a like that was %s',
  async (_, liker_nicknames, voteScore, vote) => {
    jest.useFakeTimers();
    const user = { user_id: 1, nickname: '小满' };
    useGlobalAuthStore.getState().setAuth({ token: 't', user });
    const reloadedPost = {
      ...unlikedPost,
      liker_nicknames,
      vote_score: liker_nicknames.length + 4,
    };
    fakeServer(({ method }) => (method === 'get' ? { data: reloadedPost } : { status: 504 }));
    const onVoteChange = jest.fn();
    const { result } = await renderHook(() => useVote(unlikedPost, { onVoteChange }));
    await act(async () => {
      void result.current.handleVote(VoteType.UPVOTE);
      await jest.runAllTimersAsync();
    });
    expect(result.current).toMatchObject({ voteScore, isVoting: false });
    expect(onVoteChange.mock.calls[0]?.[0].vote_type).toBe(vote);
    jest.useRealTimers();
  },
);

test('still shows a like that the server processes after 20 s', async () => {
  jest.useFakeTimers();
  useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id: 1, nickname: '小满' } });
  const pressedAt = Date.now();
  const likedPost = { ...unlikedPost, liker_nicknames: ['阿禾', '小满'], vote_score: 6 };
  fakeServer(({ method }) => {
    if (method === 'post') return { status: 504 };
    return { data: Date.now() - pressedAt < 20_000 ? unlikedPost : likedPost };
  });
  const { result } = await renderHook(() => {
    const [post, setPost] = useState<VotedPost>(unlikedPost);
    usePostChanges((change) => change.post && setPost(change.post));
    return useVote(post);
  });
  const passSeconds = async (seconds: number) => {
    for (let second = 0; second < seconds; second += 1) {
      await act(() => jest.advanceTimersByTimeAsync(1000));
    }
  };
  await act(async () => void result.current.handleVote(VoteType.UPVOTE));
  await passSeconds(10);
  expect(result.current).toMatchObject({ voteScore: 5, isVoting: false });
  await passSeconds(30);
  expect(result.current.voteScore).toBe(6);
  jest.useRealTimers();
});

test('the next tap removes a like that was found only after a reload', async () => {
  jest.useFakeTimers();
  const user = { user_id: 1, nickname: '小满' };
  useGlobalAuthStore.getState().setAuth({ token: 't', user });
  const likedPost = { ...unlikedPost, liker_nicknames: ['阿禾', '小满'], vote_score: 6 };
  let isDown = true;
  fakeServer(({ method }) => {
    if (isDown) return { status: 504 };
    return { data: method === 'get' ? likedPost : { vote_type: VoteType.NO_VOTE, vote_score: 5 } };
  });
  const { result, rerender } = await renderHook((post: typeof unlikedPost) => useVote(post), {
    initialProps: unlikedPost,
  });
  const vote = () =>
    act(async () => {
      void result.current.handleVote(VoteType.UPVOTE);
      await jest.runAllTimersAsync();
    });
  await vote();
  isDown = false;
  await rerender(likedPost);
  await vote();
  expect(result.current.voteScore).toBe(5);
  jest.useRealTimers();
});
