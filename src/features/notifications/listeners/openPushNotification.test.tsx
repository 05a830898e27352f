import { Stack } from 'expo-router';
import { act, renderRouter, screen, testRouter } from 'expo-router/testing-library';
import { NotificationType } from '@/shared/social/notifications';
import { useReturn } from '@/ui/hooks/useReturn';
import { markRouteStackMounted } from '@/ui/navigation/routeStack';
import { openPushNotification } from './openPushNotification';

const readAgain = jest.fn();

function WithdrawPage() {
  useReturn(readAgain);
  return null;
}

const tap = (id: string) => {
  const open = { type: NotificationType.EARNINGS_WITHDRAW_PAID, related_type: '', related_id: '1' };
  return act(() => openPushNotification({ id, data: { open } }, () => '/'));
};

test('the page that a tapped push leads to is read again where it is open already', async () => {
  await renderRouter(
    { _layout: () => <Stack />, 'user-earnings-withdraw': WithdrawPage, other: () => null },
    { initialUrl: '/user-earnings-withdraw' },
  );
  markRouteStackMounted();
  await tap('in front');
  expect(readAgain).toHaveBeenCalledTimes(1);
  await testRouter.push('/other');
  await tap('below another');
  expect(readAgain).toHaveBeenCalledTimes(2);
  expect(screen).toHavePathname('/user-earnings-withdraw');
});
