import { Stack } from 'expo-router';
import { act, renderRouter, screen, testRouter } from 'expo-router/testing-library';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { MiniPhoneInAppScope } from './MiniPhoneInAppScope';
import { MiniPhoneLayout } from './MiniPhoneLayout';
import { MiniPhoneNavigator } from './MiniPhoneNavigator';
import { useMiniPhoneSkitUserId } from './MiniPhoneSkitScope';
import { useMiniPhoneInAppBack } from './useMiniPhoneInAppBack';

const CHAT = {
  appId: 'minichat',
  screen: 'chat',
  params: { sessionId: 's1', toUserId: 'u1' },
} as const;

/** The values that the last rendered screen received from the phone. */
let fromPhone: { goBack: () => void; world?: string };

function PhoneScreen() {
  fromPhone = { goBack: useMiniPhoneInAppBack(), world: useMiniPhoneSkitUserId() };
  return null;
}

function openRouter(initialUrl: string) {
  const stack = () => <Stack screenOptions={{ headerShown: false }} />;
  return renderRouter(
    {
      _layout: stack,
      '(tabs)/discovery': () => null,
      'user-profile': () => null,
      'mini-phone/_layout': MiniPhoneLayout,
      'mini-phone/index': PhoneScreen,
      'mini-phone/apps/minichat/_layout': () => (
        <MiniPhoneInAppScope>{stack()}</MiniPhoneInAppScope>
      ),
      'mini-phone/apps/minichat/index': PhoneScreen,
      'mini-phone/apps/minichat/chat': PhoneScreen,
    },
    { initialUrl },
  );
}

afterEach(() => {
  UNSUPPORT_FEATURES.MINI_PHONE_HOME = true;
});

test('keeps the story of the phone while another page covers it', async () => {
  await openRouter('/discovery');
  await act(() => MiniPhoneNavigator.openApp({ appId: 'minichat', skitUserId: '42' }));
  expect(screen).toHavePathnameWithParams('/mini-phone/apps/minichat?skit_user_id=42');
  await testRouter.push('/user-profile');
  expect(fromPhone.world).toBe('42');
});

test.each([
  ['?skit_user_id=7&skit_user_id=8', '7'],
  ['?skit_user_id=', undefined],
])('for the address "%s" the story id is %s', async (query, world) => {
  await openRouter(`/mini-phone/apps/minichat${query}`);
  expect(fromPhone.world).toBe(world);
});

test('goes back from a chat to the list, and from there out of the phone', async () => {
  await openRouter('/discovery');
  await act(() => MiniPhoneNavigator.openApp({ appId: 'minichat' }));
  await act(() => MiniPhoneNavigator.openApp(CHAT));
  await act(() => MiniPhoneNavigator.openApp(CHAT)); // the second tap of a double tap
  expect(screen).toHavePathnameWithParams(
    '/mini-phone/apps/minichat/chat?sessionId=s1&toUserId=u1',
  );
  await act(() => fromPhone.goBack());
  expect(screen).toHavePathname('/mini-phone/apps/minichat');
  await act(() => fromPhone.goBack());
  expect(screen).toHavePathname('/discovery');
});

test.each([
  ['hidden', '/discovery'],
  ['shown', '/mini-phone?skit_user_id=42'],
])(
  'with the home screen %s, back from a chat opened by its address leads to %s',
  async (home, to) => {
    UNSUPPORT_FEATURES.MINI_PHONE_HOME = home === 'hidden';
    await openRouter('/mini-phone/apps/minichat/chat?sessionId=s1&skit_user_id=42');
    await act(() => fromPhone.goBack());
    expect(screen).toHavePathnameWithParams(to);
  },
);

test('shows a notice for an unavailable app instead of opening it', async () => {
  const toasts = jest.spyOn(useMessageStore.getState(), 'showMessage').mockReturnValue();
  await openRouter('/discovery');
  await act(() => MiniPhoneNavigator.openApp({ appId: 'wallet' }));
  await act(() => MiniPhoneNavigator.launchById('constructor'));
  expect(toasts).not.toHaveBeenCalled();
  await act(() => MiniPhoneNavigator.launchById('wallet'));
  expect(toasts).toHaveBeenCalledWith({ type: 'info', message: '钱包即将上线' });
  expect(screen).toHavePathname('/discovery');
});
