import { fakeServer } from '@/platform/server/fakeServer';
import { sleep } from '@/shared/util/timing';
import type { WorkComment } from '@/shared/works/records';
import { createLikeToggle } from './createLikeToggle';

test.each([
  ['no further tap', [], [true, false, true]],
  ['a tap soon afterwards', [10], [true, false, true]],
  ['taps during the reload', [30.2, 30.3], [true, false, true, false]],
])('shows the final state of a like that takes 20 s: %s', async (_, taps, shown) => {
  jest.useFakeTimers();
  const stored = { comment_id: `${taps}`, is_liked: false, like_count: 4 } as WorkComment;
  const toggle = () => {
    stored.is_liked = !stored.is_liked;
    stored.like_count += stored.is_liked ? 1 : -1;
  };
  let writes = 0;
  fakeServer(async ({ method }) => {
    if (method === 'get') {
      const items = [{ ...stored }];
      await sleep(500);
      return { data: { items, pageSize: 1 } };
    }
    writes += 1;
    if (writes === 1) {
      setTimeout(toggle, 20_000);
      return { status: 504 };
    }
    toggle();
    return { data: { ...stored } };
  });

  const hearts = [{ ...stored }];
  const heart = () => hearts.at(-1) ?? stored;
  const tap = createLikeToggle('7', (_id, like) => hearts.push({ ...heart(), ...like }));
  const start = Date.now();
  void tap(heart());
  for (const seconds of taps) {
    await jest.advanceTimersByTimeAsync(start + seconds * 1000 - Date.now());
    void tap(heart());
  }
  await jest.advanceTimersByTimeAsync(60_000);
  expect(heart()).toEqual(stored);
  const states = hearts.map(({ is_liked }) => is_liked);
  expect(states.filter((isLiked, index) => index > 0 && isLiked !== states[index - 1])).toEqual(
    shown,
  );
});
