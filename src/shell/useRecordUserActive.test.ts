import { act, renderHook } from '@testing-library/react-native';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { CurrentUser } from '@/shared/account/session';
import { useRecordUserActive } from './useRecordUserActive';

let onForeground = (_isForeground: boolean) => {};
jest.mock('@/platform/device/foreground', () => ({
  onForegroundChange: (listener: typeof onForeground) => {
    onForeground = listener;
    return () => {};
  },
}));

const signIn = (user: CurrentUser) =>
  act(() => useGlobalAuthStore.getState().setAuth({ token: 't', user }));

test("reports an active user at most once an hour, and never a character's account", async () => {
  jest.useFakeTimers({ now: 1_700_000_000_000 });
  const requests = fakeServer(() => ({}));
  const getTotalReportsAfterReturn = async (afterMinutes: number) => {
    await jest.advanceTimersByTimeAsync(afterMinutes * 60_000);
    await act(() => onForeground(true));
    await jest.advanceTimersByTimeAsync(0);
    return requests.length;
  };
  useGlobalAuthStore.getState().setLoading(false);
  await renderHook(useRecordUserActive);

  await signIn({ user_id: 1, is_agent: 1 });
  expect(await getTotalReportsAfterReturn(1)).toBe(0);
  await signIn({ user_id: 2, is_agent: 0 });
  expect(await getTotalReportsAfterReturn(1)).toBe(1);
  await signIn({ user_id: 3 });
  expect(await getTotalReportsAfterReturn(58)).toBe(1);
  expect(await getTotalReportsAfterReturn(1)).toBe(2);
});
