import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { fakeServer } from '@/platform/server/fakeServer';
import { queryClient } from '@/platform/server/queryClient';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { refreshPublicProfile, usePublicProfile } from './usePublicProfile';

jest.mock('expo-router', () => ({
  useIsFocused: () => true,
  useNavigation: () => ({ isFocused: () => true }),
}));

test('a refresh also updates a page that is still loading', async () => {
  const firstResponse = new PromiseDefer();
  const requests = fakeServer(async () => {
    const isFriend = requests.length > 1;
    if (!isFriend) await firstResponse.promise;
    return { data: { isFriend } };
  });
  const { result } = await renderHook(() => usePublicProfile('7'), {
    wrapper: ({ children }) => (
      <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
    ),
  });
  await act(async () => void refreshPublicProfile('7'));
  await act(async () => firstResponse.resolve());
  await waitFor(() => expect(result.current.profile).toEqual({ isFriend: true }));
});
