import { act, renderHook, waitFor } from '@testing-library/react-native';
import { fakeServer } from '@/platform/server/fakeServer';
import { refreshFocusedPage } from '@/ui/hooks/useReturn';
import { useDiscoveryWorks } from './useDiscoveryWorks';

jest.mock('expo-router', () => ({ useIsFocused: () => true }));

const work = (id: number) => ({ user_id: `w${id}`, popularity: 100 - id, updated_at: 1e12 });

test('lists each work once even if pages overlap, and keeps the filter while paging', async () => {
  const requests = fakeServer(({ params }) => ({
    data: { items: params.cursor ? [work(2), work(3)] : [work(1), work(2)], pageSize: 2 },
  }));
  const { result } = await renderHook(() => useDiscoveryWorks());
  const ids = () => result.current.pagination.data.map((shown) => shown.user_id);
  await waitFor(() => expect(ids()).toEqual(['w1', 'w2']));

  const { filter } = result.current;
  await act(() => result.current.load({ ...filter, keyword: '雪', tagId: '5', sort: 'hot' }));
  await waitFor(() => expect(ids()).toEqual(['w1', 'w2']));
  await act(() => result.current.pagination.loadMore());
  await waitFor(() => expect(ids()).toEqual(['w1', 'w2', 'w3']));
  const chosen = { keyword: '雪', tagIds: '5', sort: 'hot', agentMode: 'all' };
  expect(requests.at(-1)?.params).toEqual({ ...chosen, cursor: '98:w2' });

  await act(() => result.current.pagination.refresh());
  await waitFor(() => expect(ids()).toEqual(['w1', 'w2']));
  expect(requests.at(-1)?.params).toEqual(chosen);
});

test('keeps the listed works if the user returns after a later page has failed to load', async () => {
  fakeServer(({ params }) =>
    params?.cursor ? { success: false } : { data: { items: [work(1), work(2)], pageSize: 2 } },
  );
  const { result } = await renderHook(() => useDiscoveryWorks());
  await waitFor(() => expect(result.current.pagination.data).toHaveLength(2));
  await act(() => result.current.pagination.loadMore());
  await waitFor(() => expect(result.current.pagination.hasFailed).toBe(true));
  await act(() => refreshFocusedPage());
  await act(() => refreshFocusedPage()); // while the later page is loading again
  expect(result.current.pagination.data).toHaveLength(2);
});
