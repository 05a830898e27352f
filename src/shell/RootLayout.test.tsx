import { renderRouter, screen } from 'expo-router/testing-library';
import { hideAsync } from 'expo-splash-screen';
import * as device from '@/platform/device/pushService';
import * as runtime from '@/platform/device/updateRuntime';
import { fakeServer } from '@/platform/server/fakeServer';
import { NotificationType } from '@/shared/social/notifications';
import * as chrome from '@/ui/chrome/SystemBars';

jest.mock('expo-splash-screen', () => ({ preventAutoHideAsync: jest.fn(), hideAsync: jest.fn() }));

beforeEach(() => {
  for (const level of ['log', 'warn', 'error'] as const) {
    jest.spyOn(console, level).mockReturnValue();
  }
});

function servePost() {
  const answers: Record<string, object> = {
    '/users/tryRenewToken': {},
    '/confessions/getPublicById': {
      data: { confession_id: '3', content: '下雨了', created_at: 1 },
    },
  };
  fakeServer(({ url = '' }) => answers[url] ?? { success: false, silentError: true });
}

test('opens the post of the push message that launched the app on a phone', async () => {
  servePost();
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

test('opens the post of a link after Android has closed the window, but not the process', async () => {
  servePost();
  await renderRouter('./src/routes');
  await screen.findByLabelText('搜索');
  await screen.unmount();
  await renderRouter('./src/routes', { initialUrl: '/confession-detail?postId=3' });
  await screen.findByText('下雨了');
});

test('downloads an update if the app fails to render', async () => {
  fakeServer(() => ({ success: false, silentError: true }));
  jest.spyOn(chrome, 'SystemBars').mockImplementation(() => {
    throw new Error('A bug in the newest update');
  });
  const download = jest.fn(async () => true);
  jest.replaceProperty(runtime, 'updateRuntime', {
    running: { id: null, channel: null, extra: {}, isEmbedded: false, isEmergencyLaunch: false },
    check: async () => ({ isAvailable: true }),
    download,
    restart: jest.fn(),
  });
  await renderRouter('./src/routes');
  await screen.findByText('糟糕！出错了');
  expect(download).toHaveBeenCalled();
});
