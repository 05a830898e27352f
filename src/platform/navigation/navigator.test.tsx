import { router, Stack, Tabs } from 'expo-router';
import { act, renderRouter, screen, testRouter } from 'expo-router/testing-library';
import { LoginGate } from '@/platform/session/LoginGate';
import { navigateToAuthenticatedHome } from './navigator';

const Page = () => null;

beforeEach(() =>
  renderRouter(
    {
      _layout: () => <Stack />,
      '(tabs)/_layout': () => (
        <Tabs>
          <Tabs.Screen name="discovery" />
        </Tabs>
      ),
      '(tabs)/discovery': Page,
      'mini-phone/_layout': () => <Stack />,
      'mini-phone/index': Page,
      'mini-phone/chat': Page,
    },
    { initialUrl: '/discovery' },
  ),
);

test.each([
  ['opening the home page', navigateToAuthenticatedHome],
  ['opening a tab', () => LoginGate.navigateTab('/(tabs)/discovery')],
])('%s closes every page above the tabs, including nested ones', async (_, open) => {
  await testRouter.push('/mini-phone');
  await testRouter.push('/mini-phone/chat');
  await act(open);
  expect(screen).toHavePathname('/discovery');
  expect(router.canGoBack()).toBe(false);
});
