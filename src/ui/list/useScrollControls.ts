import { type RefObject, useRef, useState } from 'react';
import type {
  LayoutChangeEvent,
  NativeScrollEvent,
  NativeSyntheticEvent,
  ScrollViewInstance,
} from 'react-native';
import { SCROLL_BUTTON_THRESHOLD, type ScrollButtons } from './ScrollControls';

export type ScrollControlsHandle = ScrollButtons & {
  scrollRef: RefObject<ScrollViewInstance | null>;
  onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
  onContentSizeChange: (width: number, height: number) => void;
  onLayout: (event: LayoutChangeEvent) => void;
};

/** Tracks a scroll view's position and reports which of its two scroll buttons are needed. */
export function useScrollControls(): ScrollControlsHandle {
  const scrollRef = useRef<ScrollViewInstance>(null);
  const metrics = useRef({ offsetY: 0, contentHeight: 0, layoutHeight: 0 });
  const [canScrollToTop, setCanScrollToTop] = useState(false);
  const [canScrollToBottom, setCanScrollToBottom] = useState(false);

  const update = (changes: Partial<typeof metrics.current>) => {
    metrics.current = { ...metrics.current, ...changes };
    const { offsetY, contentHeight, layoutHeight } = metrics.current;
    setCanScrollToTop(offsetY > SCROLL_BUTTON_THRESHOLD);
    setCanScrollToBottom(contentHeight - layoutHeight - offsetY > SCROLL_BUTTON_THRESHOLD);
  };

  return {
    scrollRef,
    canScrollToTop,
    canScrollToBottom,
    onScroll: ({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) =>
      update({
        offsetY: contentOffset.y,
        contentHeight: contentSize.height,
        layoutHeight: layoutMeasurement.height,
      }),
    onContentSizeChange: (_width, height) => update({ contentHeight: height }),
    onLayout: ({ nativeEvent }) => update({ layoutHeight: nativeEvent.layout.height }),
    scrollToTop: () => scrollRef.current?.scrollTo({ y: 0, animated: true }),
    scrollToBottom: ({ animated = true } = {}) => scrollRef.current?.scrollToEnd({ animated }),
  };
}
