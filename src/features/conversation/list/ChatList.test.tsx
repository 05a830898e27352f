import { act, render, screen, within } from '@testing-library/react-native';
import { Children, createRef, isValidElement, type ReactNode } from 'react';
import { type ScrollViewProps, StyleSheet, Text, View } from 'react-native';
import type { ChatListHandle } from './ChatList';

jest.mock('expo-router', () => ({ useIsFocused: () => true }));
// Uses the real components, which on Android nest the scroll view in the refresh control.
jest.mock('react-native/Libraries/Components/ScrollView/ScrollView', () =>
  jest.requireActual('react-native/Libraries/Components/ScrollView/ScrollView'),
);
jest.mock('react-native/Libraries/Components/RefreshControl/RefreshControl', () =>
  jest.requireActual('react-native/Libraries/Components/RefreshControl/RefreshControl'),
);
// Mocks the native parts of these components: the scroll view becomes a view that can be measured,
// and scroll commands are only recorded.
const mockScrollTo = jest.fn();
jest.mock('react-native/Libraries/Components/ScrollView/ScrollViewNativeComponent', () =>
  jest.requireMock('react-native/Libraries/Components/View/View'),
);
jest.mock('react-native/Libraries/Components/ScrollView/ScrollViewCommands', () => ({
  __esModule: true,
  default: {
    scrollTo: (_view: unknown, _x: number, _y: number, isAnimated: boolean) =>
      mockScrollTo(isAnimated),
  },
}));
jest.useFakeTimers();

type Row = { key: string; height: number };

const makeRows = (name: string, height: number): Row[] =>
  Array.from({ length: 24 }, (_, index) => ({ key: `${name}${index}`, height }));

const readStyle = (props?: ScrollViewProps) => StyleSheet.flatten(props?.style) ?? {};

type Content = ScrollViewProps & { render?: () => ReactNode };

/** Follows the first child of each element until one has a height, and returns that height. */
function measureContent(content: ReactNode): number {
  const [first] = Children.toArray(content);
  if (!isValidElement<Content>(first)) return 0;
  const { render, children } = first.props;
  return Number(readStyle(first.props).height ?? measureContent(render?.() ?? children));
}

/**
 * Returns the distance between a row and the list's first child. When that child moves, phones
 * scroll by the same distance. So a row stays in place on the screen as long as this value doesn't
 * change.
 */
function readPlace(text: string): number {
  const [firstChild, ...rows] = screen
    .getByTestId('chat-list')
    .queryAll(({ props }) => readStyle(props).top !== undefined);
  const row = rows.find((view) => within(view).queryByText(text));
  return Number(readStyle(row?.props).top) - Number(readStyle(firstChild?.props).top);
}

beforeAll(() => {
  // Must be set before `ChatList` is imported. The list then measures rows before they appear, as
  // on current phones.
  Object.assign(globalThis, { nativeFabricUIManager: {} });
  jest.mocked(View.prototype.measure).mockImplementation(function (
    this: { props: ScrollViewProps },
    answer: (...frame: number[]) => void,
  ) {
    answer(0, 0, 390, this.props.onScroll ? 800 : measureContent(this.props.children));
  });
});

test('keeps the row being read mounted and in place when the oldest messages load', async () => {
  const { ChatList } = await import('./ChatList');
  const list = (rows: Row[], onPullDown?: () => void) => (
    <ChatList
      rows={rows}
      onPullDown={onPullDown}
      getRowKey={({ key }) => key}
      renderRow={({ key, height }) => <Text style={{ height }}>{key}</Text>}
    />
  );
  const rows = makeRows('新', 150);
  await render(list([{ key: '时间', height: 200 }, ...rows], () => {}));
  await act(() => jest.advanceTimersByTimeAsync(500));

  const [scrollView] = screen.getByTestId('chat-list').queryAll(({ props }) => props.onScroll);
  if (!scrollView) throw new Error('There is nothing to scroll');
  // Called directly, because `fireEvent` treats the scroll view as disabled.
  const { onScrollBeginDrag, onScroll } = scrollView.props;
  await act(() => onScrollBeginDrag({}));
  for (const y of [2950, 0]) await act(() => onScroll({ nativeEvent: { contentOffset: { y } } }));
  const row = screen.getByText('新0');
  const place = readPlace('新0');
  // The older rows turn out taller than estimated, and no more history is left to load.
  await screen.rerender(list([...makeRows('旧', 400), ...rows]));
  expect(screen.getByText('新0') === row).toBe(true); // toBe(row) would print pages of differences
  expect(readPlace('新0')).toBe(place);
});

test('scrolls to new rows once Android has laid them out, and keeps an animated scroll smooth', async () => {
  const { ChatList } = await import('./ChatList');
  const list = createRef<ChatListHandle>();
  await render(
    <ChatList
      ref={list}
      rows={makeRows('新', 150)}
      getRowKey={({ key }) => key}
      renderRow={({ key, height }) => <Text style={{ height }}>{key}</Text>}
    />,
  );
  await act(() => jest.advanceTimersByTimeAsync(1000));
  mockScrollTo.mockClear();
  const [scrollView] = screen.getByTestId('chat-list').queryAll(({ props }) => props.onScroll);
  const [content] = scrollView?.queryAll(({ props }) => props.onLayout) ?? [];
  const layOut = (height: number) =>
    act(() => content?.props.onLayout({ nativeEvent: { layout: { width: 390, height } } }));
  await layOut(3600);
  expect(mockScrollTo).not.toHaveBeenCalled(); // Android would scroll to the previous end
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(mockScrollTo).toHaveBeenCalled();

  await act(() => scrollView?.props.onScrollBeginDrag({}));
  const contentOffset = { y: 2000 };
  await act(() => scrollView?.props.onScroll({ nativeEvent: { contentOffset } }));
  mockScrollTo.mockClear();
  await act(() => list.current?.scrollToEnd());
  await layOut(3620);
  await act(() => jest.advanceTimersByTimeAsync(50));
  expect(mockScrollTo.mock.calls).toEqual([[true], [true]]);

  mockScrollTo.mockClear();
  await act(() => void list.current?.goTo('新5'));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(mockScrollTo.mock.calls).toEqual([[false], [false]]); // the first may not reach a new row
});
