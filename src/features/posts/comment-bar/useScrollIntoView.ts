import { useCallback, useRef } from 'react';
import type { HostInstance, ScrollViewInstance } from 'react-native';
import { useReduceMotion } from '@/platform/device/reduceMotion';

/** By then a new row has its place. */
export const SCROLL_DELAY_MS = 200;

/**
 * Scrolls a page to one of its comments. What the comment belongs to stays in sight in the space
 * above it.
 */
export function useScrollIntoView(spaceAbove: number) {
  const isMotionReduced = useReduceMotion();
  const scrollView = useRef<ScrollViewInstance>(null);
  const content = useRef<HostInstance>(null);
  const scrollIntoView = useCallback(
    (row: HostInstance) => {
      if (!content.current) return;
      row.measureLayout(content.current, (_x, y) =>
        scrollView.current?.scrollTo({
          y: Math.max(0, y - spaceAbove),
          animated: !isMotionReduced,
        }),
      );
    },
    [isMotionReduced, spaceAbove],
  );
  return { scrollView, content, scrollIntoView };
}
