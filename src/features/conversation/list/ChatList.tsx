import { LegendList, type LegendListRef } from '@legendapp/list/react-native';
import { type ReactElement, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { Platform, RefreshControl, StyleSheet, View } from 'react-native';
import { dismissKeyboard } from '@/ui/controls/dismissKeyboard';
import { useNewest } from '@/ui/hooks/useNewest';
import { RowBoundary } from '@/ui/list/RowBoundary';
import { useKeptPlace } from './useKeptPlace';
import { useShown } from './useShown';

export type ChatListPosition = {
  /** Pixels scrolled away at the top. */
  offset: number;
  /** Pixels left below. */
  distanceFromEnd: number;
  /** The list keeps itself at its end, until the user scrolls away or it is sent elsewhere. */
  isFollowingEnd: boolean;
};

export type ChatListHandle = {
  scrollToStart: () => void;
  scrollToEnd: (options?: { animated?: boolean }) => void;
  /** Puts a row at the top and holds it there while others grow. */
  goTo: (rowKey: string) => Promise<void>;
};

export type ChatListProps<Row> = {
  ref?: Ref<ChatListHandle>;
  /** Oldest first. A row that stays as it was keeps its identity. */
  rows: readonly Row[];
  getRowKey: (row: Row) => string;
  /** Another function draws all rows again. */
  renderRow: (row: Row) => ReactElement | null;
  header?: ReactElement;
  onPullDown?: () => void;
  isRefreshing?: boolean;
  /** The user, not the list itself, begins to move it. */
  onDrag?: () => void;
  onScroll?: (position: ChatListPosition) => void;
  /** The rows together became higher or lower. */
  onResize?: (position: ChatListPosition) => void;
  contentPadding?: { paddingTop?: number; paddingBottom?: number };
};

/**
 * The newest rows stay drawn while the reader is elsewhere: a reply goes on being typed, and the
 * way back to it leads past rows of known height.
 */
const ALWAYS_DRAWN = { bottom: 8 };

/** A longer way is taken in one step: the rows could not be drawn as fast as they pass. */
const LONGEST_GLIDE = 3000;

/**
 * The scrolling body of a conversation. It opens at its end and follows it, and stays at its place
 * while the user reads and older rows arrive. One list shows one session: give it the session as key.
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

  useImperativeHandle(
    ref,
    () => ({
      scrollToStart: () => {
        void list.current?.scrollToOffset({ offset: 0, animated: canGlide(list.current, 'start') });
      },
      scrollToEnd: ({ animated = true } = {}) => {
        void list.current?.scrollToEnd({ animated: animated && canGlide(list.current, 'end') });
      },
      goTo: async (key) => {
        isPlaced.current = true;
        // Unless told otherwise, the list puts its last row at the bottom.
        await list.current?.scrollToKey({ key, animated: false, viewPosition: 0 });
        list.current?.anchorVisibleContent({ key });
      },
    }),
    [],
  );

  useKeptPlace(list, useShown(rows), getRowKey);

  const isPlaced = useRef(false);
  useEffect(
    () =>
      // In a browser `onContentSizeChange` is never called.
      list.current?.getState().listen('totalSize', () => {
        if (isPlaced.current) newestOnResize.current?.(readPosition(list.current));
      }),
    [],
  );

  // Spread, since in a browser the list does not know these two.
  const phoneProps = Platform.OS !== 'web' && {
    keyboardShouldPersistTaps: 'handled' as const,
    // It stays when there is nothing left to load: on Android the rows lie in it.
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
      keyExtractor={getRowKey}
      renderItem={({ item }) => <RowBoundary row={item} draw={() => renderRow(item)} />}
      extraData={renderRow}
      estimatedItemSize={160}
      recycleItems={false}
      alwaysRender={ALWAYS_DRAWN}
      initialScrollAtEnd
      alignItemsAtEnd
      maintainScrollAtEnd
      // A larger one would pull back whoever leaves the end slowly while a row grows.
      maintainScrollAtEndThreshold={0.005}
      maintainVisibleContentPosition
      ListHeaderComponent={header}
      onReady={() => {
        const isSentElsewhere = isPlaced.current && !readPosition(list.current).isFollowingEnd;
        isPlaced.current = true;
        // A row above, drawn last and higher than guessed, may have pushed the end away. The list then
        // doesn't always know that it was there.
        if (!isSentElsewhere) void list.current?.scrollToEnd({ animated: false });
      }}
      {...phoneProps}
      onUserScroll={() => {
        dismissKeyboard();
        onDrag?.();
      }}
      onScroll={() => onScroll?.(readPosition(list.current))}
      scrollEventThrottle={100}
    />
  );
  // While the page is covered its list has no height: drawn again, it would never come to rest.
  const shownContent = useShown(content);
  return (
    <View testID="chat-list" style={styles.list}>
      {shownContent}
    </View>
  );
}

/** Past a row that was never drawn, whose height is a guess, the list would jerk on its way. */
function canGlide(list: LegendListRef | null, goal: 'start' | 'end'): boolean {
  if (!list) return false;
  const { scroll, distanceFromEnd, start, end, data, sizeAtIndex } = list.getState();
  const [distance, first, last] =
    goal === 'start' ? [scroll, 0, start] : [distanceFromEnd, end, data.length - 1];
  if (distance > LONGEST_GLIDE) return false;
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
