import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { PaperProvider } from 'react-native-paper';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { AppStorage } from '@/platform/storage/AppStorage';
import { APPSTORE_REVIEW_EMAIL } from '@/shared/config/settings';
import { markAnnouncementsAsRead } from '../readAnnouncements';
import { useAnnouncementModalStore } from '../useAnnouncementModalStore';
import { AnnouncementModalHost } from './AnnouncementModalHost';

const createAnnouncement = (announcement_id: string) => ({
  announcement_id,
  content: `公告${announcement_id}`,
  created_at: 1,
});
const wait = (ms = 1000) => act(async () => void (await jest.advanceTimersByTimeAsync(ms)));

async function acknowledge() {
  await fireEvent.press(screen.getByText('我知道了'));
  await wait();
}

const HOUR = 3_600_000;
let response: () => { status?: number; data?: unknown };

beforeEach(async () => {
  jest.useFakeTimers();
  await AppStorage.clear();
  response = () => ({ data: { items: ['1', '2', '3'].map(createAnnouncement) } });
  useGlobalAuthStore.setState({ isInitialized: true, authData: null });
});

async function openApp() {
  const requests = fakeServer(() => response());
  await render(
    <PaperProvider>
      <AnnouncementModalHost />
    </PaperProvider>,
  );
  await wait();
  return requests;
}

test('shows unread announcements until the user acknowledges them, and never again', async () => {
  await markAnnouncementsAsRead(['2']);
  const requests = await openApp();
  expect(useAnnouncementModalStore.getState().items.map((item) => item.content)).toEqual([
    '公告1',
    '公告3',
  ]);
  await wait(HOUR);
  expect(requests).toHaveLength(1);
  await acknowledge();
  expect(screen.queryByText('公告1')).toBeNull();
  await wait(HOUR);
  expect(requests).toHaveLength(2);
  expect(screen.queryByText('我知道了')).toBeNull();
});

test('shows the text of an announcement with thousands of nested quotes', async () => {
  const content = `${'> '.repeat(3000)}停机通知`;
  response = () => ({ data: { items: [{ ...createAnnouncement('1'), content }] } });
  await openApp();
  expect(screen.getByText('停机通知')).toBeOnTheScreen();
  await acknowledge();
});

test('a check does not replace an announcement opened in the meantime', async () => {
  response = () => {
    useAnnouncementModalStore.getState().show([createAnnouncement('7')]);
    return { data: { items: [createAnnouncement('1')] } };
  };
  await openApp();
  expect(screen.getByText('公告7')).toBeOnTheScreen();
  expect(screen.queryByText('公告1')).toBeNull();
  await acknowledge();
});

test('the button closes the announcements even if they cannot be saved as read', async () => {
  jest.spyOn(console, 'error').mockReturnValue();
  await openApp();
  jest.spyOn(AppStorage, 'setItem').mockRejectedValueOnce(new Error('disk full'));
  await acknowledge();
  expect(screen.queryByText('我知道了')).toBeNull();
});

test('shows no announcements to app store reviewers', async () => {
  const user = { user_id: 1, email: APPSTORE_REVIEW_EMAIL };
  useGlobalAuthStore.getState().setAuth({ token: 't', user });
  expect(await openApp()).toHaveLength(0);
});
