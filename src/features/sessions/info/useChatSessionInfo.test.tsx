import { QueryClientProvider } from '@tanstack/react-query';
import { renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { connectNotice } from '@/platform/notice';
import { fakeServer } from '@/platform/server/fakeServer';
import { queryClient } from '@/platform/server/queryClient';
import { RealtimeStatus } from '@/shared/chat/sessions';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { useChatSessionInfo } from './useChatSessionInfo';
import { useRefreshSessionInfoOnRefocus } from './useRefreshSessionInfoOnRefocus';

const toast = jest.fn();
connectNotice({ error: toast, success: toast, info: toast, warning: toast });

let mockFocusCount = 0;
jest.mock('expo-router', () => {
  const { useEffect } = jest.requireActual('react');
  return { useFocusEffect: (effect: () => void) => useEffect(effect, [effect, mockFocusCount]) };
});

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);

type Props = { sessionId?: string; status?: RealtimeStatus | null };
const open = (initialProps: Props) =>
  renderHook(
    ({ sessionId, status = null }: Props) => {
      const session = useChatSessionInfo(sessionId, status);
      useRefreshSessionInfoOnRefocus(sessionId, session.refresh);
      return session;
    },
    { wrapper, initialProps },
  );

afterEach(() => queryClient.clear());

test('reloads the session info on each return and keeps the old one in the meantime', async () => {
  let nickname: string | null = '林夏';
  // Delays the response. On a busy machine, the info could otherwise load before the first check.
  const firstCheck = new PromiseDefer();
  const requests = fakeServer(async ({ params }) => {
    await firstCheck.promise;
    return nickname === null
      ? { success: false, error: '服务器忙' }
      : { data: { fromUser: {}, toUser: { user_id: Number(params.sessionId), nickname } } };
  });
  const { result, rerender } = await open({ sessionId: '1' });
  expect(result.current).toMatchObject({ loading: true, title: '未知用户' });
  firstCheck.resolve();
  const expectTitle = (title: string) => waitFor(() => expect(result.current.title).toBe(title));
  await expectTitle('林夏');
  expect(result.current).toMatchObject({ loading: false, otherAvatarUri: null });

  nickname = null;
  mockFocusCount += 1;
  await rerender({ sessionId: '1' });
  await waitFor(() => expect(toast).toHaveBeenCalledWith('服务器忙'));
  expect(requests).toHaveLength(2);
  expect(result.current).toMatchObject({ loading: false, title: '林夏' });

  nickname = '  ';
  await rerender({ sessionId: '2' });
  await expectTitle('2');
  expect(requests).toHaveLength(3);
  await rerender({ sessionId: '2', status: RealtimeStatus.Typing });
  expect(result.current.title).toBe('对方正在输入...');
});

test('requests nothing without a session', async () => {
  const requests = fakeServer(() => ({}));
  const { result } = await open({});
  expect(result.current).toMatchObject({ loading: false, title: '未知用户' });
  expect(requests).toHaveLength(0);
});
