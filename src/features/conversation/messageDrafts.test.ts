import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { AppStorage } from '@/platform/storage/AppStorage';
import { messageDrafts } from './messageDrafts';

test('stores an unfinished message on the device, unless its chat is deleted', async () => {
  jest.useFakeTimers();
  useGlobalAuthStore.getState().setAuth({ token: 'a', user: { user_id: 1 } });
  for (const sessionId of ['open', 'cleared', 'deleted']) {
    useChatListStore.getState().addOrUpdateSession({ sessionId, toUserId: sessionId } as never);
    messageDrafts.write(sessionId, { text: '明天早上' });
  }
  useChatListStore.getState().markSessionCleared('cleared');
  useChatListStore.getState().removeSession({ sessionId: 'deleted' });
  await jest.advanceTimersByTimeAsync(2000);
  const keys = await AppStorage.getAllKeys();
  expect(keys.map((key) => key.split(':').at(-1)).sort()).toEqual(['cleared', 'open']);
});
