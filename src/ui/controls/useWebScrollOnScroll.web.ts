import { useCallback, useRef } from 'react';
import type { ScrollViewProps } from 'react-native';
import { useNewest } from '@/ui/hooks/useNewest';

type ScrollHandler = NonNullable<ScrollViewProps['onScroll']>;

const INPUT_WINDOW_MS = 100;
const DRAG_PAUSE_MS = 200;

let lastInputAt = Number.NEGATIVE_INFINITY;

const recordInput = () => {
  lastInputAt = performance.now();
};
for (const type of ['touchmove', 'wheel']) {
  document.addEventListener(type, recordInput, { capture: true, passive: true });
}

/**
 * Returns a scroll handler that also detects drags, which a browser doesn't report. A scroll counts
 * as a drag only if the finger or wheel has just moved, because the app also scrolls on its own,
 * for example to the newest message of a chat.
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
    if (now - lastInputAt < INPUT_WINDOW_MS) {
      if (now - draggedAt.current > DRAG_PAUSE_MS) newest.current.onScrollBeginDrag?.(event);
      draggedAt.current = now;
    }
    newest.current.onScroll?.(event);
  }, []);
}
