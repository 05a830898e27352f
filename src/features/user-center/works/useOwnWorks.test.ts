import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useDeletedWorksStore } from '@/features/works/useDeletedWorksStore';
import { workWriteEvents } from '@/features/works/workWriteEvents';
import { fakeServer } from '@/platform/server/fakeServer';
import { useOwnWorks } from './useOwnWorks';

let mockIsFocused = true;
jest.mock('expo-router', () => ({ useIsFocused: () => mockIsFocused }));

const PAGE_SIZE = 2;

test('updates all loaded drafts when the user returns or a work is deleted or saved', async () => {
  let drafts = ['4', '3', '2', '1'];
  const requests = fakeServer(({ params }) => {
    const start = params.cursor ? drafts.indexOf(params.cursor.split(':')[1]) + 1 : 0;
    const items = drafts.slice(start, start + PAGE_SIZE);
    return {
      data: { items: items.map((id) => ({ user_id: id, updated_at: 50 })), pageSize: PAGE_SIZE },
    };
  });
  const onRenew = jest.fn();
  const { result, rerender } = await renderHook(() =>
    useOwnWorks({ subTab: 'draft', modeFilter: 'skit', onRenew }),
  );
  const waitForDrafts = (...ids: string[]) =>
    waitFor(() =>
      expect(result.current.pagination).toMatchObject({
        loading: false,
        data: ids.map((user_id) => ({ user_id })),
      }),
    );
  const refocus = async () => {
    for (const isFocused of [false, true]) {
      mockIsFocused = isFocused;
      await rerender({});
    }
  };
  await waitForDrafts('4', '3');
  await act(() => result.current.pagination.loadMore());
  await waitForDrafts('4', '3', '2', '1');
  expect(requests[1]?.params).toEqual({
    cursor: '50:3',
    scope: 'my_creations',
    listKind: 'draft',
    agentMode: 'skit',
  });

  // One work of the second page disappears, and the other one stays in the list.
  drafts = ['4', '3', '1'];
  await refocus();
  await waitForDrafts('4', '3', '1');

  drafts = ['4'];
  onRenew.mockClear();
  await act(() => useDeletedWorksStore.getState().markWorkDeleted('3'));
  await waitForDrafts('4');
  expect(onRenew).toHaveBeenCalledTimes(1);

  drafts = ['5', '4'];
  await act(() => workWriteEvents.emit());
  await waitForDrafts('5', '4');
});
