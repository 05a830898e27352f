import { act, renderHook, waitFor } from '@testing-library/react-native';
import { fakeServer } from '@/platform/server/fakeServer';
import { useMomentsFeed } from './useMomentsFeed';

jest.mock('expo-router', () => ({ useIsFocused: () => true, useFocusEffect: () => {} }));

test('loads the video of a visible post, even if the pages repeat posts', async () => {
  const posts = Array.from({ length: 20 }, (_, index) => ({
    confession_id: `post ${index}`,
    created_at: 100 - index,
  }));
  // Each page starts with the last post of the previous page.
  fakeServer(({ params: { cursor = 100 } }) => {
    const start = 100 - cursor;
    return { data: { items: posts.slice(start, start + 3), pageSize: 3 } };
  });
  const { result } = await renderHook(() => useMomentsFeed({ sort: 'new' }));
  for (let count = 3; count <= 24; count += 3) {
    await act(async () => result.current.pagination.loadMore());
    await waitFor(() => expect(result.current.pagination.data).toHaveLength(count));
  }
  const visible = { index: 12, item: posts[12] };
  result.current.onViewableItemsChanged({ viewableItems: [visible], changed: [] } as never);
  expect(result.current.idsNearView.getState()).toContain('post 12');
});
