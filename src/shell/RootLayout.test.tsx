import { renderRouter, screen } from 'expo-router/testing-library';
import { hideAsync } from 'expo-splash-screen';
import * as device from '@/platform/device/pushService';
import { fakeServer } from '@/platform/server/fakeServer';
import { NotificationType } from '@/shared/social/notifications';

jest.mock('expo-splash-screen', () => ({ preventAutoHideAsync: jest.fn(), hideAsync: jest.fn() }));

test('opens the post of the push message that launched the app on a phone', async () => {
  for (const level of ['log', 'warn', 'error'] as const) {
    jest.spyOn(console, level).mockReturnValue();
  }
  const answers: Record<string, object> = {
    '/users/tryRenewToken': {},
    '/confessions/getPublicById': {
      data: { confession_id: '3', content: '下雨了', created_at: 1 },
    },
  };
  fakeServer(({ url = '' }) => answers[url] ?? { success: false, silentError: true });
  const open = { related_type: 'comment', related_id: '7', context_id: '3' };
  jest.replaceProperty(device, 'pushService', {
    loadPermission: async () => ({ read: async () => 'denied', request: jest.fn() }),
    findTokenSource: () => null,
    loadTaps: async () => ({
      listen: () => () => {},
      takeLast: async () => ({
        id: '1',
        data: { open: { type: NotificationType.COMMENT, ...open } },
      }),
    }),
  });
  await renderRouter('./src/routes');
  await screen.findByText('下雨了');
  expect(hideAsync).toHaveBeenCalled();
});
