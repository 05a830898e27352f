import { act, renderHook, waitFor } from '@testing-library/react-native';
import { connectNotice } from '@/platform/notice';
import { fakeServer } from '@/platform/server/fakeServer';
import { useContacts } from './useContacts';

const toast = jest.fn();
connectNotice({ error: toast, success: toast, info: toast, warning: toast });

let mockIsFocused = true;
jest.mock('expo-router', () => ({ useIsFocused: () => mockIsFocused }));

test('refreshes all loaded contacts on return, and keeps them if that fails', async () => {
  let ids = [5, 4, 3, 2, 1];
  let isDown = false;
  fakeServer(({ params }) => {
    if (isDown) return { success: false, error: '服务器忙' };
    const items = ids
      .filter((id) => id < (params?.cursor ?? 9))
      .slice(0, 2)
      .map((id) => ({ contact_user_id: String(id), created_at: id }));
    return { data: { items, pageSize: 2 } };
  });
  const { result, rerender } = await renderHook(useContacts);
  const refocus = async () => {
    for (const isFocused of [false, true]) {
      mockIsFocused = isFocused;
      await rerender({});
    }
  };
  const shows = (text: string) =>
    waitFor(() =>
      expect(result.current.data.map((contact) => contact.contact_user_id).join('')).toBe(text),
    );
  await shows('54');
  await act(() => result.current.loadMore());
  await shows('5432');

  ids = [6, 5, 3, 2, 1];
  await refocus();
  await shows('6532');
  expect(result.current.hasMore).toBe(true);
  await act(() => result.current.loadMore());
  await shows('65321');

  isDown = true;
  await refocus();
  await waitFor(() => expect(toast).toHaveBeenLastCalledWith('加载通讯录失败: 服务器忙'));
  await shows('65321');
  expect(result.current.loading).toBe(false);
});
