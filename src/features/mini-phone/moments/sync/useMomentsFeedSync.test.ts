import { act, renderHook } from '@testing-library/react-native';
import { apiClient } from '@/platform/server/apiClient';
import type { PostRecord } from '@/shared/social/post';
import { sleep } from '@/shared/util/timing';
import { useMomentsFeedSync } from './useMomentsFeedSync';

jest.mock('expo-router', () => ({ useIsFocused: () => true }));

const settle = () => act(() => sleep(30));

/** The newest post on the server is `newestPostId`. A successful reload shows `afterReload`. */
async function renderSync({ newestPostId = 'b', afterReload = 'b', scrollY = 0, fails = false }) {
  jest
    .spyOn(apiClient, 'get')
    .mockImplementation(async () => ({ items: [{ confession_id: newestPostId }], pageSize: 1 }));
  let shown = 'a';
  const reload = jest.fn(async () => {
    if (fails) throw new Error('没有信号');
    shown = afterReload;
  });
  const { result, rerender } = await renderHook(() =>
    useMomentsFeedSync({
      query: { sort: 'new' },
      posts: [{ confession_id: shown } as PostRecord],
      loading: false,
      getScrollY: () => scrollY,
      scrollToTop: () => {
        scrollY = 0;
      },
      reload,
    }),
  );
  await settle();
  await rerender(undefined);
  await settle();
  return { result, reload };
}

test.each([
  ['shows the post', 'b'],
  ["doesn't show the post", 'a'],
])('near the top, a new post causes a single reload that %s', async (_case, afterReload) => {
  const { result, reload } = await renderSync({ afterReload });
  expect(reload).toHaveBeenCalledTimes(1);
  expect(result.current.hasPendingNewFeed).toBe(false);
});

test('further down, loads a new post only when the reader asks for it', async () => {
  const { result, reload } = await renderSync({ scrollY: 900 });
  expect(reload).not.toHaveBeenCalled();
  expect(result.current.hasPendingNewFeed).toBe(true);
  await act(async () => result.current.applyPendingNewFeed());
  await settle();
  expect(reload).toHaveBeenCalledTimes(1);
  expect(result.current.hasPendingNewFeed).toBe(false);
});

test('still offers the new post after a failed reload', async () => {
  const { result, reload } = await renderSync({ fails: true });
  expect(reload).toHaveBeenCalledTimes(1);
  expect(result.current.hasPendingNewFeed).toBe(true);
});
