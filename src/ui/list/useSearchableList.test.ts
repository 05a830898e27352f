import { act, renderHook } from '@testing-library/react-native';
import { sleep } from '@/shared/util/timing';
import { useSearchableList } from './useSearchableList';

test('keeps the latest search when loading more pages or refreshing', async () => {
  const requests: string[] = [];
  const { result } = await renderHook(() =>
    useSearchableList({
      loadData: async ({ params: { cursor = 0, keyword } }) => {
        requests.push(`${keyword}${cursor}`);
        return { items: [{ created_at: cursor + 1 }], pageSize: 1 };
      },
      errorMessagePrefix: '',
    }),
  );
  const settle = () => act(() => sleep(20));
  await settle();
  await act(async () => result.current.search('海'));
  await settle();
  await act(async () => result.current.pagination.loadMore());
  await settle();
  await act(async () => result.current.pagination.refresh());
  await settle();
  expect(requests).toEqual(['0', '海0', '海1', '海0']);
});
