import { useCallback, useRef } from 'react';
import type { HostInstance, ScrollViewInstance } from 'react-native';
import { useReduceMotion } from '@/platform/device/reduceMotion';

/** Long enough for a new row to be laid out. */
export const SCROLL_DELAY_MS = 200;

/** Scrolls a page to one of its comments. `spaceAbove` keeps the comment's context visible. */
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
