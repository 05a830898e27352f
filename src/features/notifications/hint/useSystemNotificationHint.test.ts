import { act, renderHook } from '@testing-library/react-native';
import { useNotificationUnreadStore } from '@/features/sessions/unread/useNotificationUnreadStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { AppStorage } from '@/platform/storage/AppStorage';
import { usePageSheetStore } from '@/ui/overlays/pageSheet/usePageSheetStore';
import { message } from '@/ui/overlays/toast/message';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { getShownSystemNotificationIds } from './resolveSystemNotificationHint';
import { useSystemNotificationHint } from './useSystemNotificationHint';

jest.mock('expo-router', () => ({ router: { push: () => {} } }));

let titles: string[];
let isServerUp: boolean;

beforeEach(async () => {
  jest.useFakeTimers();
  await AppStorage.clear();
  useNotificationUnreadStore.setState({ unreadCountByScene: {} });
  useMessageStore.getState().hideMessage();
  titles = ['丙', '乙', '甲'];
  isServerUp = true;
  fakeServer(() => {
    const items = titles.map((title) => ({ notification_id: title, title, content: ' ' }));
    return isServerUp ? { data: { items, pageSize: 10 } } : { status: 400 };
  });
});

const setUnreadCount = (count: number, thenMs = 0) =>
  act(async () => {
    useNotificationUnreadStore.getState().setUnreadCountByScene({ system_message: count });
    await jest.advanceTimersByTimeAsync(thenMs);
  });
const hint = () => useMessageStore.getState().messageInfo?.message;
const open = (pathname: string) =>
  renderHook((current: string) => useSystemNotificationHint(current), { initialProps: pathname });

test('combines notifications in quick succession into one hint and never repeats them', async () => {
  await open('/discovery');
  await setUnreadCount(1, 1000);
  await setUnreadCount(3, 400);
  expect(hint()).toBeUndefined();
  await setUnreadCount(3, 200);
  expect(hint()).toBe('丙（另有 2 条新的系统消息）');

  titles = ['丁', ...titles];
  await setUnreadCount(4, 2000);
  expect(hint()).toBe('丁');
  useMessageStore.getState().hideMessage();
  await setUnreadCount(5, 2000);
  expect(hint()).toBeUndefined();
  expect([...(await getShownSystemNotificationIds())]).toEqual(['丙', '乙', '甲', '丁']);
});

test('opening the notifications hides the hint, but no other toast', async () => {
  const { rerender } = await open('/discovery');
  await setUnreadCount(1, 2000);
  expect(hint()).toBe('丙');
  await rerender('/notifications');
  expect(hint()).toBeUndefined();

  await rerender('/discovery');
  titles = ['丁', ...titles];
  await setUnreadCount(2, 2000);
  expect(hint()).toBe('丁');
  message.success('已保存');
  await rerender('/notifications');
  await act(() => jest.advanceTimersByTimeAsync(10));
  expect(hint()).toBe('已保存');
});

test('a tap on the hint closes the sheet above the page for good', async () => {
  await open('/discovery');
  await setUnreadCount(1, 2000);
  void usePageSheetStore.getState().open({ title: '画风', content: () => null });
  useMessageStore.getState().messageInfo?.onPress?.();
  expect(usePageSheetStore.getState().stack).toEqual([]);
});

test('shows no hint for notifications that have been read or are being read', async () => {
  const { rerender } = await open('/discovery');
  await setUnreadCount(3, 1000);
  await setUnreadCount(2, 2000);
  expect(hint()).toBeUndefined();
  await setUnreadCount(3, 1000);
  await rerender('/notifications');
  await setUnreadCount(3, 2000);
  await setUnreadCount(4, 2000);
  await rerender('/discovery');
  await setUnreadCount(4, 2000);
  expect(hint()).toBeUndefined();
});

test('shows the number of new notifications if they cannot be loaded', async () => {
  isServerUp = false;
  await open('/discovery');
  await setUnreadCount(3, 2000);
  expect(hint()).toBe('收到新的系统消息（另有 2 条新的系统消息）');
});
