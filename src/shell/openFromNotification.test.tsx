import { router, Stack, usePathname } from 'expo-router';
import { act, renderRouter, screen, waitFor } from 'expo-router/testing-library';
import { useEffect } from 'react';
import { Linking } from 'react-native';
import { useNotificationDeepLink } from '@/features/notifications/listeners/useNotificationDeepLink';
import { usePushNotificationOpen } from '@/features/notifications/listeners/usePushNotificationOpen';
import * as device from '@/platform/device/pushService';
import type { PushTap } from '@/platform/push/PushService';
import { fakeServer } from '@/platform/server/fakeServer';
import { LoginGate } from '@/platform/session/LoginGate';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { NotificationType } from '@/shared/social/notifications';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { markRouteStackMounted } from '@/ui/navigation/routeStack';
import {
  OverlayCoveringId,
  useOverlayCoveringStore,
} from '@/ui/overlays/covering/useOverlayCoveringStore';
import { AuthProvider } from './AuthProvider';
import { RootRedirect } from './RootRedirect';
import { redirectSystemPath } from './redirectSystemPath';
import { TabsLayout } from './TabsLayout';

const Page = () => null;

function Pages() {
  useEffect(markRouteStackMounted, []);
  return <Stack />;
}

function App() {
  useNotificationDeepLink();
  usePushNotificationOpen(usePathname());
  const phase = useGlobalAuthStore((state) => (state.isLoading ? 'loading' : 'ready'));
  const bootstrapGate = { phase, error: null, retry: jest.fn(), enterLogin: jest.fn() } as const;
  return (
    <AuthProvider bootstrapGate={bootstrapGate}>
      <Pages />
    </AuthProvider>
  );
}

const makePushTap = (id: string, type: NotificationType, context_id = '3'): PushTap => ({
  id,
  data: { open: JSON.stringify({ type, related_type: 'comment', related_id: '7', context_id }) },
});

let tap: (message: PushTap) => void;

async function launch({ link, launchTap }: { link?: string; launchTap?: PushTap }) {
  fakeServer(() => ({}));
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue(link ?? null);
  jest.replaceProperty(device, 'pushService', {
    loadPermission: async () => ({ read: async () => 'undetermined', request: jest.fn() }),
    findTokenSource: () => null,
    loadTaps: async () => ({
      listen: (onTap) => {
        tap = onTap;
        return jest.fn();
      },
      takeLast: async () => launchTap ?? null,
    }),
  });
  await renderRouter(
    {
      _layout: App,
      index: RootRedirect,
      '(tabs)/_layout': TabsLayout,
      '(tabs)/discovery': Page,
      '(tabs)/messages': Page,
      '(tabs)/user-center': Page,
      'confession-detail': Page,
      'user-profile': Page,
      notifications: Page,
      'phone-login': Page,
      'skit-create-step2': Page,
    },
    { initialUrl: '/' },
  );
  await act(async () => {});
  await act(() => {
    signIn();
    useGlobalAuthStore.getState().setLoading(false);
  });
}

const signIn = () => useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id: 1 } });

const expectPath = (path: string) => waitFor(() => expect(screen).toHavePathname(path));

test('a link that launches the app opens its page above the home page', async () => {
  await launch({ link: 'lumo://notification?pagePath=/user-profile&userId=7' });
  await expectPath('/user-profile');
  expect(screen).toHaveSearchParams({ userId: '7' });
  await act(() => router.back());
  await expectPath('/discovery');
});

test('opens the page of each tapped push message once, above the previous page', async () => {
  const comment = makePushTap('1', NotificationType.COMMENT);
  await launch({ launchTap: comment });
  await expectPath('/confession-detail');
  await act(() => router.back());
  await expectPath('/discovery');
  await act(async () => tap(comment));
  await expectPath('/discovery');
  await act(async () => tap(makePushTap('2', NotificationType.COMMENT)));
  await expectPath('/confession-detail');
  await act(async () => tap(makePushTap('3', NotificationType.NEW_CHAT_MESSAGE)));
  await expectPath('/messages');
  for (const path of ['/confession-detail', '/discovery']) {
    await act(() => router.back());
    await expectPath(path);
  }

  await act(() => useGlobalAuthStore.getState().setAuth(null));
  for (const type of [
    NotificationType.NEW_CHAT_MESSAGE,
    NotificationType.CREATION_PUBLISH_REJECTED,
  ]) {
    await act(async () => tap(makePushTap(`guest ${type}`, type)));
    await expectPath('/phone-login');
    await act(() => router.back());
    await expectPath('/discovery');
  }
});

test('the tabs open above the open pages, and "back" returns to these', async () => {
  await launch({});
  await act(async () => void redirectSystemPath({ path: '/', initial: false }));
  await act(() => router.push('/user-profile?userId=7'));
  await act(async () => tap(makePushTap('10', NotificationType.NEW_CHAT_MESSAGE)));
  await act(() => router.push('/user-profile?userId=8'));
  await act(async () => void redirectSystemPath({ path: '/messages', initial: false }));
  await expectPath('/messages');
  for (const path of ['/user-profile', '/messages', '/user-profile', '/discovery']) {
    await act(() => router.back());
    await expectPath(path);
  }
  expect(router.canGoBack()).toBe(false);
});

test.each(['/messages', '/notifications'])(
  'a guest who opens %s signs in first, and "back" returns to the open page',
  async (path) => {
    await launch({});
    await act(() => router.push('/user-profile?userId=7'));
    await act(() => useGlobalAuthStore.getState().setAuth(null));
    const openLink = () => act(async () => void redirectSystemPath({ path, initial: false }));
    await openLink();
    await expectPath('/phone-login');
    await openLink(); // the sign-in is already open
    await act(() => LoginGate.cancel());
    await expectPath('/user-profile');
    await openLink();
    await act(() => {
      signIn();
      LoginGate.complete();
    });
    await expectPath(path);
    await act(() => router.back());
    await expectPath('/user-profile');
  },
);

test('a link without a page opens neither a second copy of the tabs nor another site', async () => {
  const openUrl = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  await launch({});
  await expectPath('/discovery');
  await act(async () => void redirectSystemPath({ path: 'lumo://home?from=web', initial: false }));
  expect(router.canGoBack()).toBe(false);
  await act(async () => void redirectSystemPath({ path: 'lumo:https://x.site', initial: false }));
  expect(openUrl).not.toHaveBeenCalled();
});

test('closes a menu over one post when a push message opens another post', async () => {
  await launch({ launchTap: makePushTap('8', NotificationType.COMMENT) });
  await expectPath('/confession-detail');
  const leave = jest.fn();
  const { register } = useOverlayCoveringStore.getState();
  register(OverlayCoveringId.Menu, { onLeaveForRoute: leave });
  await act(async () => tap(makePushTap('9', NotificationType.COMMENT, '4')));
  expect(screen).toHaveSearchParams({ postId: '4', commentId: '7' });
  expect(leave).toHaveBeenCalled();
});

test('drops an editor that is still loading when the user opens another page', async () => {
  await launch({});
  await expectPath('/discovery');
  let response: PromiseDefer<object>;
  fakeServer(({ url }) => (url === '/creation/getDraft' ? response.promise : {}));
  const openEditor = async (id: string, whileLoading = () => {}) => {
    response = new PromiseDefer();
    await act(async () => tap(makePushTap(id, NotificationType.CREATION_PUBLISH_REJECTED)));
    await act(whileLoading);
    await act(async () =>
      response.resolve({ data: { draft: SkitDraftHelper.createEmptyDraft() } }),
    );
  };
  await openEditor('5', () => router.push('/notifications'));
  await expectPath('/notifications');
  await openEditor('6');
  await expectPath('/skit-create-step2');
});

test('a push message tapped during sign-in opens its editor after sign-in', async () => {
  await launch({});
  await expectPath('/discovery');
  await act(() => useGlobalAuthStore.getState().setAuth(null));
  await act(() => router.push('/phone-login'));
  fakeServer(() => ({ data: { draft: SkitDraftHelper.createEmptyDraft() } }));
  await act(async () => tap(makePushTap('7', NotificationType.CREATION_PUBLISH_REJECTED)));
  await act(() => {
    signIn();
    LoginGate.complete();
  });
  await expectPath('/skit-create-step2');
  await act(() => router.back());
  await expectPath('/discovery');
});
