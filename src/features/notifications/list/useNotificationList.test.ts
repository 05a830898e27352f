import { act, renderHook, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { markNotificationSceneAllAsRead } from '@/features/sessions/unread/markNotificationSceneAllAsRead';
import { fakeServer } from '@/platform/server/fakeServer';
import { NotificationScene, NotificationType } from '@/shared/social/notifications';
import { PromiseDefer } from '@/shared/util/promise-defer';
import '@/ui/overlays/toast/message';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { useNotificationList } from './useNotificationList';

let mockIsFocused = true;
jest.mock('expo-router', () => ({
  router: { push: jest.fn() },
  useIsFocused: () => true,
  useNavigation: () => ({ isFocused: () => mockIsFocused }),
}));

const row = (notification_id: string) => ({
  notification_id,
  type: NotificationType.COMMENT,
  created_at: 1000 - Number(notification_id),
  is_read: false,
  related_type: 'comment',
  related_id: `c${notification_id}`,
  context_id: 'p1',
});

let markAsReadResponse: PromiseDefer<{ status?: number }>;
let listedIds: string[];

async function openList(onlyUnread: boolean) {
  fakeServer(({ url }) =>
    url === '/notifications/markAsRead'
      ? markAsReadResponse.promise
      : { data: { items: listedIds.map(row), pageSize: 2 } },
  );
  const { result } = await renderHook(() =>
    useNotificationList(NotificationScene.MomentInteraction, onlyUnread),
  );
  await waitFor(() => expect(result.current.pagination.data).toHaveLength(2));
  return {
    list: result,
    press: async (id: string, response: { status?: number }) => {
      markAsReadResponse = new PromiseDefer();
      await act(async () => result.current.open(row(id)));
      await act(async () => result.current.open(row(id)));
      markAsReadResponse.resolve(response);
      await waitFor(() => expect(result.current.openingId).toBeNull());
    },
  };
}

beforeEach(() => {
  mockIsFocused = true;
  listedIds = ['1', '2'];
  jest.mocked(router.push).mockClear();
});

test('a double tap on a notification marks it as read and opens its page once', async () => {
  const { list, press } = await openList(false);
  await press('1', {});
  expect(list.current.pagination.data.map(({ is_read }) => is_read)).toEqual([true, false]);
  expect(router.push).toHaveBeenCalledTimes(1);
  expect(jest.mocked(router.push).mock.calls[0]?.[0]).toEqual({
    pathname: '/confession-detail',
    params: { postId: 'p1', commentId: 'c1' },
  });
});

test('keeps a notification that cannot be marked as read, and opens no page once the user has left', async () => {
  const { list, press } = await openList(true);
  await press('1', { status: 400 });
  expect(list.current.pagination.data).toHaveLength(2);
  const toast = () => useMessageStore.getState().messageInfo?.message;
  await waitFor(() => expect(toast()).toBe('标记已读失败，请稍后重试'));

  mockIsFocused = false;
  await press('2', {});
  expect(list.current.pagination.data.map(({ notification_id }) => notification_id)).toEqual(['1']);
  expect(router.push).not.toHaveBeenCalled();
});

test('on a slow connection, opens only the last tapped notification and marks both as read', async () => {
  const { list, press } = await openList(false);
  const first = new PromiseDefer<{ status?: number }>();
  markAsReadResponse = first;
  await act(async () => list.current.open(row('1')));
  await press('2', {});
  await act(async () => first.resolve({}));
  await waitFor(() =>
    expect(list.current.pagination.data.every(({ is_read }) => is_read)).toBe(true),
  );
  expect(router.push).toHaveBeenCalledTimes(1);
  expect(jest.mocked(router.push).mock.calls[0]?.[0]).toMatchObject({
    params: { commentId: 'c2' },
  });
});

test('shows older notifications as read if all are marked as read while they load', async () => {
  const { list } = await openList(false);
  const stale = new PromiseDefer<{ data: object }>();
  const pages = [stale.promise, { data: { items: [{ ...row('3'), is_read: true }], pageSize: 2 } }];
  fakeServer(({ url }) => (url === '/notifications/getList' && pages.shift()) || {});
  await act(async () => list.current.pagination.loadMore());
  await waitFor(() => expect(pages).toHaveLength(1));
  await act(async () => markNotificationSceneAllAsRead(NotificationScene.MomentInteraction));
  await act(async () => list.current.showAllAsRead());
  stale.resolve({ data: { items: [row('3')], pageSize: 2 } });
  await waitFor(() => expect(list.current.pagination.data).toHaveLength(3));
  expect(list.current.pagination.data.every(({ is_read }) => is_read)).toBe(true);
});

test('treats a deleted notification as read', async () => {
  const { list, press } = await openList(false);
  listedIds = ['2'];
  await press('1', { status: 400 });
  expect(list.current.pagination.data.map(({ is_read }) => is_read)).toEqual([true, false]);
  expect(router.push).toHaveBeenCalledTimes(1);
});
