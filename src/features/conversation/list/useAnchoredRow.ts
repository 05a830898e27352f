import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useLayoutEffect, useRef } from 'react';
import { Platform } from 'react-native';

/**
 * Keeps the row being read in place when older rows load above it. By default, the list keeps the
 * first fully visible row in place. That may be one of the newly loaded rows, whose height is only
 * estimated until it renders.
 */
export function useAnchoredRow<Row>(
  list: RefObject<LegendListRef | null>,
  rows: readonly Row[],
  getRowKey: (row: Row) => string,
): void {
  const last = useRef(rows);
  useLayoutEffect(() => {
    const knownKeys = last.current.map(getRowKey);
    last.current = rows;
    if (!list.current) return;
    const { indexByKey, isFollowingEnd, start } = list.current.getState();
    if (isFollowingEnd) return;
    const oldestKnownIndex = knownKeys.map(indexByKey).find((index) => index !== undefined);
    if (!oldestKnownIndex) return; // no rows were added above a known one
    const row = rows[Math.max(oldestKnownIndex, start)];
    if (!row) return;
    const key = getRowKey(row);
    list.current.anchorVisibleContent({ key });
    if (Platform.OS === 'web') return correctScrollPosition(list.current, key);
  }, [rows]);
}

/**
 * Corrects the scroll position in browsers once the real heights of the older rows are known. The
 * list also does this, but one frame later. On a slow machine, a scroll event may come first, and
 * the list then skips its correction.
 */
function correctScrollPosition(list: LegendListRef, key: string): () => void {
  const { positionByKey, listenToPosition } = list.getState();
  let position = positionByKey(key) ?? 0;
  const stop = listenToPosition(key, (newPosition) => {
    const { scroll, scrollLength } = list.getState();
    const moved = newPosition - position;
    // Leaves the position alone if the user has scrolled to the top or far away in the meantime.
    const isBeingRead = scroll > 0 && Math.abs(position - scroll) < scrollLength;
    position = newPosition;
    if (!isBeingRead) return;
    queueMicrotask(() => {
      const missing = moved - (list.getState().scroll - scroll);
      if (Math.abs(missing) < 1) return;
      list.getScrollableNode()?.scrollBy(0, missing);
      list.anchorVisibleContent({ key });
    });
  });
  // Stops listening right after the list's own correction in the next animation frame. Listening
  // longer would pull the row back after the user has scrolled on.
  queueMicrotask(() =>
    requestAnimationFrame(() => {
      stop();
      if (!list.getState().isFollowingEnd) list.cancelScroll();
    }),
  );
  return stop;
}
