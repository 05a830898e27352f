import { act, renderHook } from '@testing-library/react-native';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { VoteType } from '@/shared/social/moderation';
import { useVote } from './useVote';

const read = (vote_score: number) => ({ confession_id: '7', vote_score });

beforeEach(() => useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id: 1 } }));

test('the count follows the answer, and then a post that was read anew', async () => {
  fakeServer(() => ({ data: { vote_type: VoteType.UPVOTE, vote_score: 6 } }));
  const hook = await renderHook((post: ReturnType<typeof read>) => useVote(post), {
    initialProps: read(5),
  });
  await act(() => hook.result.current.handleVote(VoteType.UPVOTE));
  expect(hook.result.current).toMatchObject({ voteScore: 6, voteBehavior: VoteType.UPVOTE });

  // Somebody else has taken their like back, so the number is the one from before.
  await hook.rerender(read(5));
  expect(hook.result.current.voteScore).toBe(5);
});

test('a refused like changes nothing, and the page hears of it', async () => {
  fakeServer(() => ({ success: false, error: '忙' }));
  const onVoteFail = jest.fn();
  const post = read(5);
  const { result } = await renderHook(() => useVote(post, { onVoteFail }));
  await act(() => result.current.handleVote(VoteType.UPVOTE));
  expect(result.current).toMatchObject({ voteScore: 5, isVoting: false });
  expect(onVoteFail).toHaveBeenCalledTimes(1);
});
