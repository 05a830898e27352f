import { useCallback, useRef } from 'react';
import type { ScrollViewProps } from 'react-native';
import { useNewest } from '@/ui/hooks/useNewest';

type ScrollHandler = NonNullable<ScrollViewProps['onScroll']>;

const HAND_REACH_MS = 100;
const DRAG_PAUSE_MS = 200;

let handMovedAt = Number.NEGATIVE_INFINITY;

const noteHand = () => {
  handMovedAt = performance.now();
};
for (const type of ['touchmove', 'wheel']) {
  document.addEventListener(type, noteHand, { capture: true, passive: true });
}

/**
 * A browser reports no drags. A scroll that follows a moving finger or wheel is one; a scroll made
 * by the app itself, such as a chat following its newest message, is not.
 */
export function useWebScrollOnScroll(
  onScroll: ScrollViewProps['onScroll'],
  onScrollBeginDrag: ScrollViewProps['onScrollBeginDrag'],
): ScrollHandler {
  const newest = useNewest({ onScroll, onScrollBeginDrag });
  const draggedAt = useRef(Number.NEGATIVE_INFINITY);

  return useCallback<ScrollHandler>((event) => {
    if (!event.nativeEvent) return;
    const now = performance.now();
    if (now - handMovedAt < HAND_REACH_MS) {
      if (now - draggedAt.current > DRAG_PAUSE_MS) newest.current.onScrollBeginDrag?.(event);
      draggedAt.current = now;
    }
    newest.current.onScroll?.(event);
  }, []);
}
