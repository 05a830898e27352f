import { useEffect, useEffectEvent, useState } from 'react';
import { onForegroundChange } from '@/platform/device/foreground';
import { useReduceMotion } from '@/platform/device/reduceMotion';
import {
  EMPTY_QUEUE,
  enqueueGroups,
  finishActiveSegment,
  getActiveSegmentKey,
  skipQueuedGroup,
  type TypewriterGroup,
} from './queue';

/**
 * Types out groups of texts one after another. Shows them all in full when the app goes to the
 * background or motion is reduced.
 */
export function useTypewriterQueue({
  initialGroups = [],
  onCompleteAll,
}: {
  initialGroups?: readonly TypewriterGroup[];
  onCompleteAll?: () => void;
} = {}) {
  const isMotionReduced = useReduceMotion();
  const [queue, setQueue] = useState(() =>
    isMotionReduced ? EMPTY_QUEUE : enqueueGroups(EMPTY_QUEUE, initialGroups),
  );
  const reset = () => setQueue(EMPTY_QUEUE);
  const completeAll = () => {
    reset();
    onCompleteAll?.();
  };

  const interrupt = useEffectEvent(completeAll);
  useEffect(() => {
    if (isMotionReduced) interrupt();
  }, [isMotionReduced]);
  useEffect(() => onForegroundChange((isForeground) => !isForeground && interrupt()), []);

  return {
    groups: queue.groups,
    activeSegmentKey: getActiveSegmentKey(queue),
    enqueue: (groups: readonly TypewriterGroup[]) => {
      if (!isMotionReduced) setQueue((now) => enqueueGroups(now, groups));
    },
    finishSegment: (key: string) => setQueue((now) => finishActiveSegment(now, key)),
    skipGroup: (key: string) => setQueue((now) => skipQueuedGroup(now, key)),
    completeAll,
    reset,
  };
}
