import { QueryClientProvider } from '@tanstack/react-query';
import { renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { fakeServer } from '@/platform/server/fakeServer';
import { queryClient } from '@/platform/server/queryClient';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { NotificationScene } from '@/shared/social/notifications';
import { useNotificationSceneUnreadMap } from './useNotificationSceneUnreadMap';
import { useNotificationUnreadCount } from './useNotificationUnreadCount';
import { useNotificationUnreadStore } from './useNotificationUnreadStore';

jest.mock('expo-router', () => ({ useIsFocused: () => true }));

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);
const counts = () => useNotificationUnreadStore.getState().unreadCountByScene;

afterEach(() => queryClient.clear());

test('updates only the scenes that a response contains, and requests nothing for a guest', async () => {
  const requests = fakeServer(({ url }) =>
    url === '/notifications/getUnreadCount'
      ? { data: { unread_count: 0 } }
      : { data: { unread_count_by_scene: { chat_skit: 4 } } },
  );
  const scenes = [NotificationScene.ChatSkit, NotificationScene.SystemMessage];
  const open = () =>
    renderHook(
      () => [
        useNotificationSceneUnreadMap(scenes).loading,
        useNotificationSceneUnreadMap([]).loading,
        useNotificationUnreadCount({ scene: NotificationScene.MomentInteraction }).loading,
      ],
      { wrapper },
    );
  const guest = await open();
  expect(requests).toHaveLength(0);
  await guest.unmount();

  useGlobalAuthStore.setState({ isAuthenticated: true });
  useNotificationUnreadStore
    .getState()
    .setUnreadCountByScene({ chat_skit: 1, system_message: 2, moment_interaction: 3 });
  const { result: loading } = await open();
  await waitFor(() => expect(loading.current).toEqual([false, false, false]));
  expect(counts()).toEqual({ chat_skit: 4, system_message: 2, moment_interaction: 0 });
  expect(requests).toHaveLength(2);
});
