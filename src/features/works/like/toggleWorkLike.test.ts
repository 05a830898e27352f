import { fakeServer } from '@/platform/server/fakeServer';
import { likeEvents } from './likeEvents';
import { toggleWorkLike } from './toggleWorkLike';

const show = jest.fn();
const toggle = async (userId: string, wasLiked: boolean) => {
  show.mockClear();
  void toggleWorkLike(userId, wasLiked, show).catch(() => show('unknown'));
  await jest.advanceTimersByTimeAsync(60_000);
  return show.mock.calls.flat();
};

beforeEach(() => jest.useFakeTimers());

test('a retry after a lost response keeps the like and reports it to the list of liked works', async () => {
  const like = { is_liked: false, like_count: 4 };
  let failsReads = true;
  fakeServer(({ method }) => {
    if (method === 'post') {
      like.is_liked = !like.is_liked;
      like.like_count += like.is_liked ? 1 : -1;
    }
    return method === 'post' || failsReads
      ? { status: 504 }
      : { data: { ...like, nickname: '阿禾' } };
  });
  const events: unknown[] = [];
  likeEvents.listeners.add((event) => events.push(event));

  expect(await toggle('7', false)).toEqual(['unknown']);
  failsReads = false;
  expect(await toggle('7', false)).toEqual([{ is_liked: true, like_count: 5 }]);
  expect(await toggle('7', true)).toEqual([{ is_liked: false, like_count: 4 }]);
  expect(events).toEqual([
    { userId: '7', isLiked: true },
    { userId: '7', isLiked: false },
  ]);
});

test('shows a like that takes effect after the user saw an unclear result', async () => {
  const like = { is_liked: false, like_count: 4 };
  fakeServer(({ method }) => {
    if (method === 'get') return { data: { ...like } };
    setTimeout(() => Object.assign(like, { is_liked: true, like_count: 5 }), 20_000);
    return { status: 504 };
  });
  expect(await toggle('8', false)).toEqual(['unknown', { is_liked: true, like_count: 5 }]);
});

test('restores a like that the page did not show, or shows that it is gone if this fails', async () => {
  const like = { is_liked: true, like_count: 4 };
  let refusesLikes = false;
  fakeServer(({ method }) => {
    if (refusesLikes && !like.is_liked) return { success: false, error: '操作太频繁' };
    if (method === 'post') like.is_liked = !like.is_liked;
    return { data: { ...like } };
  });
  expect(await toggle('9', false)).toEqual([{ is_liked: true, like_count: 4 }]);
  refusesLikes = true;
  expect(await toggle('9', false)).toEqual([{ is_liked: false, like_count: 4 }, 'unknown']);
});
