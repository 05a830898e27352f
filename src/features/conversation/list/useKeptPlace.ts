import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useLayoutEffect, useRef } from 'react';
import { Platform } from 'react-native';

/**
 * Keeps the row that is being read at its place when older ones come in above it. Their heights are
 * guessed until they are drawn, and by itself the list would hold the first row that is wholly in
 * view, which may be one of them.
 */
export function useKeptPlace<Row>(
  list: RefObject<LegendListRef | null>,
  rows: readonly Row[],
  getRowKey: (row: Row) => string,
): void {
  const last = useRef(rows);
  useLayoutEffect(() => {
    const known = last.current.map(getRowKey);
    last.current = rows;
    if (!list.current) return;
    const { indexByKey, isFollowingEnd, start } = list.current.getState();
    if (isFollowingEnd) return;
    const oldestKnown = known.map(indexByKey).find((index) => index !== undefined);
    if (!oldestKnown) return; // nothing has come in above it
    const row = rows[Math.max(oldestKnown, start)];
    if (!row) return;
    const key = getRowKey(row);
    list.current.anchorVisibleContent({ key });
    if (Platform.OS === 'web') return makeUpForMoves(list.current, key);
  }, [rows]);
}

/**
 * In a browser the list learns the true heights as it draws the older rows, but makes up for them
 * one frame later. The scroll event that comes first moves the rows already, and on a slow machine
 * the list then leaves it at that.
 */
function makeUpForMoves(list: LegendListRef, key: string): () => void {
  const { positionByKey, listenToPosition } = list.getState();
  let position = positionByKey(key) ?? 0;
  const stop = listenToPosition(key, (newPosition) => {
    const { scroll, scrollLength } = list.getState();
    const moved = newPosition - position;
    // Whoever has gone to the top meanwhile, or far away, is left there.
    const isRead = scroll > 0 && Math.abs(position - scroll) < scrollLength;
    position = newPosition;
    if (!isRead) return;
    queueMicrotask(() => {
      const missing = moved - (list.getState().scroll - scroll);
      if (Math.abs(missing) < 1) return;
      list.getScrollableNode()?.scrollBy(0, missing);
      list.anchorVisibleContent({ key });
    });
  });
  // The frame that the list has asked for by then comes first. Held any longer, the row would be put
  // back there after the reader has scrolled on.
  queueMicrotask(() =>
    requestAnimationFrame(() => {
      stop();
      if (!list.getState().isFollowingEnd) list.cancelScroll();
    }),
  );
  return stop;
}
