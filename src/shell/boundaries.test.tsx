import { act, render, screen, userEvent } from '@testing-library/react-native';
import { Stack, usePathname } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { Text } from 'react-native';
import { create } from 'zustand';
import { FlatListExt } from '@/ui/list/FlatListExt';
import { ErrorBoundary } from './ErrorBoundary';
import { HostBoundary } from './HostBoundary';
import { retryFailedPages } from './retryFailedPages';

/** A value that the types rule out, but that a server may send. */
const MISSING = null as never;

beforeEach(() => void jest.spyOn(console, 'error').mockImplementation());

test('omits a row that fails to render until its record is complete', async () => {
  const list = (...texts: string[]) => (
    <FlatListExt
      data={texts.map((text) => ({ text }))}
      keyExtractor={(_, index) => String(index)}
      renderItem={({ item }) => <Text>{item.text.trim()}</Text>}
    />
  );
  await render(list('甲', MISSING, '丙'));
  expect(screen.getAllByText(/./).map((row) => row.children)).toEqual([['甲'], ['丙']]);
  await screen.rerender(list('甲', '乙'));
  expect(screen.getByText('乙')).toBeTruthy();
});

const useQueue = create<{ texts: string[] }>()(() => ({ texts: [MISSING, '第二个'] }));

function Host() {
  const [text = MISSING] = useQueue((state) => state.texts);
  return <Text>{(text as string).trim()}</Text>;
}

test('dismisses an overlay that fails to render and shows the next one', async () => {
  const dismiss = () => useQueue.setState(({ texts }) => ({ texts: texts.slice(1) }));
  await render(
    <HostBoundary dismiss={dismiss}>
      <Host />
    </HostBoundary>,
  );
  expect(screen.getByText('第二个')).toBeTruthy();
  // A host that keeps failing is removed instead of keeping the app busy.
  await act(async () => useQueue.setState({ texts: [] }));
  expect(screen.queryByText(/./)).toBeNull();
});

test('returns a page unchanged if it is already loaded, as all pages are during development', () => {
  const page = { default: Host };
  const files = Object.assign(() => page, { keys: () => [], resolve: String, id: '' });
  expect(retryFailedPages(files)('./ask.tsx')).toBe(page);
});

function Pages() {
  const isBroken = ['/ask', '/discovery'].includes(usePathname());
  if (isBroken) throw new Error('The frame of this page breaks');
  return <Stack />;
}

function App() {
  return (
    <ErrorBoundary>
      <Pages />
    </ErrorBoundary>
  );
}

test.each([
  ['the home page', '/ask', '首页'],
  ['a page for guests, if the home page is broken too', '/discovery', '朋友圈'],
])('the home button leads out of a broken layout to %s', async (_, initialUrl, pageText) => {
  const pages = {
    _layout: App,
    index: () => <Text>首页</Text>,
    ask: () => null,
    discovery: () => null,
    'user-moments': () => <Text>朋友圈</Text>,
  };
  await renderRouter(pages, { initialUrl });
  await userEvent.press(screen.getByText('返回首页'));
  expect(screen.getByText(pageText)).toBeTruthy();
});
