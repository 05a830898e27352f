import { QueryClientProvider } from '@tanstack/react-query';
import { Stack } from 'expo-router';
import { renderRouter, screen, testRouter } from 'expo-router/testing-library';
import { fakeServer } from '@/platform/server/fakeServer';
import { queryClient } from '@/platform/server/queryClient';
import { AiGenerateQuotaHint } from './AiGenerateQuotaHint';

test('if the free uses failed to load, returning to the page reloads them', async () => {
  fakeServer(() => ({ success: false, error: '服务器忙' }));
  await renderRouter({
    _layout: () => (
      <QueryClientProvider client={queryClient}>
        <Stack />
      </QueryClientProvider>
    ),
    index: () => <AiGenerateQuotaHint />,
    other: () => null,
  });
  await screen.findByText('配额加载失败');

  fakeServer(() => ({ data: { text: { can_use_free: true, remaining: 3 } } }));
  await testRouter.push('/other');
  await testRouter.back();
  await screen.findByText('扩写本月免费剩余3次');
});
