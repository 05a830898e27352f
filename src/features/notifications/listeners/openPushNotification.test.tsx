import { router, Stack } from 'expo-router';
import { act, renderRouter, screen, testRouter } from 'expo-router/testing-library';
import { NotificationType } from '@/shared/social/notifications';
import { useReturn } from '@/ui/hooks/useReturn';
import { markRouteStackMounted } from '@/ui/navigation/routeStack';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { openPushNotification } from './openPushNotification';

const reload = jest.fn();

function WithdrawPage() {
  useReturn(reload);
  return null;
}

const tap = (id: string, open: object) =>
  act(() => openPushNotification({ id, data: { open } }, () => '/'));

test('a tapped push reloads its page if the page is already open', async () => {
  const paid = { type: NotificationType.EARNINGS_WITHDRAW_PAID, related_type: '', related_id: '1' };
  await renderRouter(
    { _layout: () => <Stack />, 'user-earnings-withdraw': WithdrawPage, other: () => null },
    { initialUrl: '/user-earnings-withdraw' },
  );
  markRouteStackMounted();
  await tap('in front', paid);
  expect(reload).toHaveBeenCalledTimes(1);
  await testRouter.push('/other');
  await act(() => dialog.confirm({ title: '删除帖子' }));
  await tap('below another', paid);
  expect(useDialogStore.getState().visible).toBe(false);
  expect(reload).toHaveBeenCalledTimes(2);
  expect(screen).toHavePathname('/user-earnings-withdraw');
});

test.each([
  [
    '/work-overview?userId=1&tab=comments',
    { type: NotificationType.BLUEPRINT_LIKED, related_type: '', related_id: '1' },
  ],
  [
    '/confession-detail?postId=1',
    { type: NotificationType.COMMENT, related_type: 'comment', related_id: '7', context_id: '1' },
  ],
])('a push about the content of %s opens no second copy of the page', async (address, open) => {
  const [path = ''] = address.slice(1).split('?');
  await renderRouter(
    { _layout: () => <Stack />, index: () => null, [path]: () => null },
    { initialUrl: '/' },
  );
  markRouteStackMounted();
  await testRouter.push(address);
  await tap(address, open);
  expect(screen).toHavePathname(`/${path}`);
  await act(() => router.back());
  expect(screen).toHavePathname('/');
});
