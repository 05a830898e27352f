import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { fakeServer } from '@/platform/server/fakeServer';
import { queryClient } from '@/platform/server/queryClient';
import { updateWork, useWorkOverview } from './useWorkOverview';

test('an answer from before a like does not take the like back', async () => {
  const answers: ((isLiked: boolean) => void)[] = [];
  fakeServer(
    () => new Promise((resolve) => answers.push((is_liked) => resolve({ data: { is_liked } }))),
  );
  const { result } = await renderHook(() => useWorkOverview('1'), {
    wrapper: ({ children }) => (
      <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
    ),
  });
  await act(async () => updateWork('1', { is_liked: true }));
  await act(async () => answers[0]?.(false));
  await act(async () => answers[1]?.(true));
  await waitFor(() => expect(result.current.work).toEqual({ is_liked: true }));
});
