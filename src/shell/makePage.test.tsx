import { Stack } from 'expo-router';
import { act, renderRouter, screen, testRouter } from 'expo-router/testing-library';
import { useEffect } from 'react';
import { Text } from 'react-native';
import { PaperProvider } from 'react-native-paper';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { FORCE_RELOAD_KEY } from '@/ui/navigation/forceReload';
import { makePage } from './makePage';

const started: string[] = [];
const rendered: string[] = [];

function pageNamed(name: string, options?: Parameters<typeof makePage>[1]) {
  const Page = makePage(({ searchParams }: { searchParams: object }) => {
    rendered.push(name);
    useEffect(() => void started.push(name), []);
    return <Text>{`${name} ${JSON.stringify(searchParams)}`}</Text>;
  }, options);
  return () => <Page />;
}

const signIn = (userId: number) =>
  act(() => useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id: userId } }));

beforeEach(async () => {
  started.length = 0;
  await renderRouter(
    {
      _layout: () => (
        <PaperProvider>
          <Stack screenOptions={{ headerShown: false }} />
        </PaperProvider>
      ),
      article: pageNamed('article'),
      notifications: pageNamed('notifications', { unmountOnBlur: true }),
    },
    { initialUrl: '/article?id=1' },
  );
});

afterEach(() => useGlobalAuthStore.getState().setAuth(null));

test('a different user or reload key restarts a screen, but new parameters do not', async () => {
  await testRouter.replace(`/article?id=2&${FORCE_RELOAD_KEY}=1`);
  started.length = 0;
  await act(() => testRouter.setParams({ id: '3' }));
  expect(screen.getByText('article {"id":"3"}')).toBeTruthy();
  expect(started).toEqual([]);
  await act(() => testRouter.setParams({ [FORCE_RELOAD_KEY]: '2' }));
  expect(started).toEqual(['article']);
  await signIn(7);
  await signIn(7);
  expect(started).toEqual(['article', 'article']);
});

test('passes only the first value of a repeated parameter', async () => {
  await testRouter.replace('/article?id=2&id=3');
  expect(screen.getByText('article {"id":"2"}')).toBeTruthy();
});

test('shows guests nothing on a page that requires a sign-in', async () => {
  await testRouter.push('/notifications');
  expect(screen.queryByText(/notifications/)).toBeNull();
  await signIn(7);
  expect(screen.getByText(/notifications/)).toBeTruthy();
});

test('a navigation does not render the screens of other open pages again', async () => {
  await signIn(7);
  rendered.length = 0;
  await testRouter.push('/notifications');
  await testRouter.back();
  expect(rendered).not.toContain('article');
});

test('when the user returns, only pages that unmount on blur restart', async () => {
  await signIn(7);
  await testRouter.push('/notifications');
  await testRouter.push('/article?id=2');
  started.length = 0;
  await testRouter.back();
  expect(started).toEqual(['notifications']);
  await testRouter.back();
  expect(started).toEqual(['notifications']);
});
