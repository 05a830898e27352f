import { type Href, router, Stack, Tabs, useNavigation } from 'expo-router';
import { act, renderRouter, screen } from 'expo-router/testing-library';
import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { AuthProvider } from './AuthProvider';

const Page = () => null;

let startAction: () => void;
const runs: string[] = [];

function PageWithAction() {
  const navigation = useNavigation();
  const onSuccess = () => {
    runs.push(navigation.isFocused() ? 'in front' : 'behind another page');
  };
  startAction = () => void LoginGate.ensure({ entry: LoginGateEntry.Action, onSuccess });
  return null;
}

const bootstrapGate = {
  phase: 'ready',
  error: null,
  retry: jest.fn(),
  enterLogin: jest.fn(),
} as const;

beforeEach(async () => {
  useGlobalAuthStore.getState().setAuth(null);
  runs.length = 0;
  await renderRouter(
    {
      _layout: () => (
        <AuthProvider bootstrapGate={bootstrapGate}>
          <Stack />
        </AuthProvider>
      ),
      '(tabs)/_layout': () => (
        <Tabs>
          <Tabs.Screen name="discovery" />
        </Tabs>
      ),
      '(tabs)/discovery': PageWithAction,
      'mini-phone/_layout': () => <Stack />,
      'mini-phone/index': PageWithAction,
      'user-profile': PageWithAction,
      'phone-login': Page,
      'set-password': Page,
    },
    { initialUrl: '/discovery' },
  );
  // The router's testing library installs fake timers, which also stop `queueMicrotask`.
  jest.useRealTimers();
});

test.each<[string, Href, boolean]>([
  ['a tab', '/discovery', false],
  ['a page in its own stack', '/mini-phone?skit_user_id=3', false],
  ['an address with special characters', '/user-profile?userId=100%2525%2B&tab=%26', false],
  ['a page that was left to set a password', '/user-profile?userId=7', true],
])(
  'a pending action runs after sign-in, when %s is in front again',
  async (_, path, needsPassword) => {
    if (path !== '/discovery') await act(() => router.push(path));
    await act(() => startAction());
    expect(screen).toHavePathname('/phone-login');
    if (needsPassword) await act(() => router.replace('/set-password'));
    await act(async () => {
      useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id: 1 } });
      LoginGate.complete();
    });
    expect(runs).toEqual(['in front']);
  },
);
