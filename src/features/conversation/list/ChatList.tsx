import { LegendList, type LegendListRef } from '@legendapp/list/react-native';
import { type ReactElement, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { Platform, RefreshControl, StyleSheet, View } from 'react-native';
import { dismissKeyboard } from '@/ui/controls/dismissKeyboard';
import { useLastFocusedValue } from '@/ui/hooks/useLastFocusedValue';
import { useNewest } from '@/ui/hooks/useNewest';
import { RowBoundary } from '@/ui/list/RowBoundary';
import { useAnchoredRow } from './useAnchoredRow';

export type ChatListPosition = {
  /** Distance from the start, in pixels. */
  offset: number;
  /** Distance from the end, in pixels. */
  distanceFromEnd: number;
  /** Whether the list stays at its end as it grows. False while it is scrolled elsewhere. */
  isFollowingEnd: boolean;
};

export type ChatListHandle = {
  scrollToStart: () => void;
  scrollToEnd: (options?: { animated?: boolean }) => void;
  /** Scrolls to the beginning of a row, which then stays in place unless the list is at its end. */
  goTo: (rowKey: string) => Promise<void>;
};

export type ChatListProps<Row> = {
  ref?: Ref<ChatListHandle>;
  /** Oldest first. Unchanged rows must be the same objects, otherwise they re-render. */
  rows: readonly Row[];
  getRowKey: (row: Row) => string;
  /** Should keep its identity, because a new function re-renders all rows. */
  renderRow: (row: Row) => ReactElement | null;
  header?: ReactElement;
  onPullDown?: () => void;
  isRefreshing?: boolean;
  /** Called when the user, not the list itself, starts to scroll. */
  onDrag?: () => void;
  onScroll?: (position: ChatListPosition) => void;
  /** Called when the total height of the rows changes. */
  onResize?: (position: ChatListPosition) => void;
  contentPadding?: { paddingTop?: number; paddingBottom?: number };
};

/**
 * Keeps the newest rows rendered while the user reads older ones. The typing of a reply then
 * continues, and these rows have known heights when the user scrolls back.
 */
const ALWAYS_RENDERED = { bottom: 8 };

/** Longest animated scroll, in pixels. Rows can't be rendered fast enough for longer ones. */
const MAX_SMOOTH_SCROLL = 3000;

/**
 * The scrollable body of a conversation. It opens at its end, and the rows being read stay in place
 * when older ones load. Each session needs its own instance.
 */
export function ChatList<Row>({
  ref,
  rows,
  getRowKey,
  renderRow,
  header,
  onPullDown,
  isRefreshing = false,
  onDrag,
  onScroll,
  onResize,
  contentPadding,
}: ChatListProps<Row>) {
  const list = useRef<LegendListRef>(null);
  const newestOnResize = useNewest(onResize);
  /** The row to which `goTo` scrolls, until the user or another method scrolls elsewhere. */
  const goal = useRef<string>(undefined);
  /** The animated scroll to the end, while it is running. */
  const smoothScroll = useRef<Promise<void>>(undefined);

  const scrollToEnd = async (animated: boolean) => {
    const scroll = list.current?.scrollToEnd({ animated });
    smoothScroll.current = animated ? scroll : undefined;
    await scroll;
    if (smoothScroll.current === scroll) smoothScroll.current = undefined;
  };

  useImperativeHandle(
    ref,
    () => ({
      scrollToStart: () => {
        goal.current = undefined;
        void list.current?.scrollToOffset({
          offset: 0,
          animated: canScrollSmoothly(list.current, 'start'),
        });
      },
      scrollToEnd: ({ animated = true } = {}) => {
        goal.current = undefined;
        void scrollToEnd(animated && canScrollSmoothly(list.current, 'end'));
      },
      goTo: async (key) => {
        hasInitialPosition.current = true;
        goal.current = key;
        // Without `viewPosition`, the list would align the row to the bottom if it is the last one.
        const scroll = () => list.current?.scrollToKey({ key, animated: false, viewPosition: 0 });
        await scroll();
        if (Platform.OS === 'android') {
          // Android scrolls before it lays out new rows, so the first scroll may not reach them. They
          // are laid out by the next frame.
          await new Promise(requestAnimationFrame);
          if (goal.current === key) await scroll();
        }
      },
    }),
    [],
  );

  useAnchoredRow(list, useLastFocusedValue(rows), getRowKey);

  const hasInitialPosition = useRef(false);
  useEffect(
    () =>
      // Replaces `onContentSizeChange`, which is never called in browsers.
      list.current?.getState().listen('totalSize', () => {
        if (hasInitialPosition.current) newestOnResize.current?.(readPosition(list.current));
      }),
    [],
  );

  // Not passed in browsers, where the list doesn't support these props.
  const phoneProps = Platform.OS !== 'web' && {
    keyboardShouldPersistTaps: 'handled' as const,
    // Android scrolls before it lays out rows that were added at the same time, so the list may have
    // stopped at its previous end.
    onContentSizeChange: () =>
      requestAnimationFrame(() => {
        if (!list.current?.getState().isFollowingEnd) return;
        // On Android, a scroll without animation doesn't stop a running animated one, so the list
        // would jump to its end and back.
        void scrollToEnd(smoothScroll.current !== undefined);
      }),
    // Never removed, because on Android it contains the rows, which would remount.
    refreshControl: (
      <RefreshControl
        enabled={onPullDown !== undefined}
        refreshing={isRefreshing}
        onRefresh={onPullDown}
      />
    ),
  };
  const content = (
    <LegendList
      ref={list}
      style={styles.list}
      contentContainerStyle={contentPadding}
      data={rows}
      // Not `getRowKey` itself: after a list has closed, the library keeps its rows in memory for as
      // long as this function exists.
      keyExtractor={(row) => getRowKey(row)}
      renderItem={({ item }) => <RowBoundary row={item} render={() => renderRow(item)} />}
      extraData={renderRow}
      estimatedItemSize={50}
      recycleItems={false}
      alwaysRender={ALWAYS_RENDERED}
      initialScrollAtEnd
      alignItemsAtEnd
      maintainScrollAtEnd
      // A larger threshold would pull back a user who scrolls away slowly while a row grows.
      maintainScrollAtEndThreshold={0.005}
      maintainVisibleContentPosition
      ListHeaderComponent={header}
      onReady={() => {
        const wasScrolledElsewhere =
          hasInitialPosition.current && !readPosition(list.current).isFollowingEnd;
        hasInitialPosition.current = true;
        // A row that turned out taller than estimated may have pushed the list's end out of view.
        // The list doesn't always follow its end in that case, so this scrolls there again.
        if (!wasScrolledElsewhere) void list.current?.scrollToEnd({ animated: false });
      }}
      {...phoneProps}
      onUserScroll={() => {
        goal.current = undefined;
        dismissKeyboard();
        onDrag?.();
      }}
      onScroll={() => onScroll?.(readPosition(list.current))}
      scrollEventThrottle={100}
    />
  );
  // While another page covers this one, the list has no height. If it re-rendered then, its layout
  // would never settle.
  const shownContent = useLastFocusedValue(content);
  return (
    <View testID="chat-list" style={styles.list}>
      {shownContent}
    </View>
  );
}

/**
 * Whether the list can scroll to `goal` smoothly. Rows that were never rendered have only estimated
 * heights, which would make the animation jerk.
 */
function canScrollSmoothly(list: LegendListRef | null, goal: 'start' | 'end'): boolean {
  if (!list) return false;
  const { scroll, distanceFromEnd, start, end, data, sizeAtIndex } = list.getState();
  const [distance, first, last] =
    goal === 'start' ? [scroll, 0, start] : [distanceFromEnd, end, data.length - 1];
  if (distance > MAX_SMOOTH_SCROLL) return false;
  for (let index = first; index <= last; index += 1) {
    if (sizeAtIndex(index) === undefined) return false;
  }
  return true;
}

function readPosition(list: LegendListRef | null): ChatListPosition {
  const { scroll = 0, distanceFromEnd = 0, isFollowingEnd = true } = list?.getState() ?? {};
  return { offset: scroll, distanceFromEnd, isFollowingEnd };
}

const styles = StyleSheet.create({ list: { flex: 1 } });
