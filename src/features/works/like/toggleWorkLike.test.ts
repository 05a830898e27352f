import { fakeServer } from '@/platform/server/fakeServer';
import { likeNews } from './likeNews';
import { toggleWorkLike } from './toggleWorkLike';

test('a like whose answer gets lost is told on, and not taken back by the next try', async () => {
  jest.useFakeTimers();
  const like = { is_liked: false, like_count: 4 };
  let isDown = true;
  fakeServer(({ method }) => {
    if (method === 'post') {
      like.is_liked = !like.is_liked;
      like.like_count += like.is_liked ? 1 : -1;
    }
    return method === 'post' || isDown ? { status: 504 } : { data: { ...like, nickname: '阿禾' } };
  });
  const told: unknown[] = [];
  likeNews.listeners.add((news) => told.push(news));
  const press = async (isLiked: boolean) => {
    const answer = toggleWorkLike('7', isLiked).catch(() => 'unknown');
    await jest.advanceTimersByTimeAsync(60_000);
    return answer;
  };

  expect(await press(false)).toBe('unknown');
  isDown = false;
  expect(await press(false)).toEqual({ is_liked: true, like_count: 5 });
  expect(await press(true)).toEqual({ is_liked: false, like_count: 4 });
  expect(told).toEqual([
    { userId: '7', isLiked: true },
    { userId: '7', isLiked: false },
  ]);
});
