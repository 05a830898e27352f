import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { fakeServer } from '@/platform/server/fakeServer';
import { queryClient } from '@/platform/server/queryClient';
import '@/ui/overlays/toast/message';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { updateWork, useWorkOverview } from './useWorkOverview';

let mockIsFocused = true;
jest.mock('expo-router', () => ({
  useIsFocused: () => mockIsFocused,
  useNavigation: () => ({ isFocused: () => mockIsFocused }),
}));

const openWork = (userId: string) =>
  renderHook(() => useWorkOverview(userId), {
    wrapper: ({ children }) => (
      <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
    ),
  });

test("a stale response doesn't undo a like", async () => {
  const answers: ((isLiked: boolean) => void)[] = [];
  fakeServer(
    () => new Promise((resolve) => answers.push((is_liked) => resolve({ data: { is_liked } }))),
  );
  const { result } = await openWork('1');
  await act(async () => updateWork('1', { is_liked: true }));
  await act(async () => answers[0]?.(false));
  await act(async () => answers[1]?.(true));
  await waitFor(() => expect(result.current.work).toEqual({ is_liked: true }));
});

test('reloads a work when the user returns to its page, and keeps it if the reload fails', async () => {
  let response: object = { data: { nickname: '旧名' } };
  const requests = fakeServer(() => response);
  const { result, rerender } = await openWork('2');
  const refocus = async () => {
    for (const isFocused of [false, true]) {
      mockIsFocused = isFocused;
      await rerender({});
    }
  };
  await waitFor(() => expect(result.current.work).toEqual({ nickname: '旧名' }));

  response = { success: false, error: '服务器忙' };
  await refocus();
  await waitFor(() => expect(requests).toHaveLength(2));
  expect(result.current).toMatchObject({ work: { nickname: '旧名' }, hasFailed: false });
  expect(useMessageStore.getState().messageInfo).toBeNull();

  response = { data: { nickname: '新名' } };
  await refocus();
  await waitFor(() => expect(result.current.work).toEqual({ nickname: '新名' }));
});

test('shows no error if a covered page fails to reload after the user was signed out', async () => {
  let response: object = { data: { nickname: '旧名' } };
  const requests = fakeServer(() => response);
  const { result, rerender } = await openWork('3');
  await waitFor(() => expect(result.current.work).toEqual({ nickname: '旧名' }));

  response = { success: false, error: '作品不存在或已下架' };
  mockIsFocused = false;
  await act(async () => queryClient.clear());
  await rerender({});
  await waitFor(() => expect(requests).toHaveLength(2));
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  expect(useMessageStore.getState().messageInfo).toBeNull();
});
