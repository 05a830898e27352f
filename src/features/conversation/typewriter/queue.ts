/** The texts of one message, in typing order. */
export type TypewriterGroup = { key: string; segmentKeys: readonly string[] };

/** The groups in typing order, and the position within the first one. */
export type TypewriterQueue = { groups: readonly TypewriterGroup[]; segmentIndex: number };

export const EMPTY_QUEUE: TypewriterQueue = { groups: [], segmentIndex: 0 };

export function getActiveSegmentKey({ groups, segmentIndex }: TypewriterQueue): string | undefined {
  return groups[0]?.segmentKeys[segmentIndex];
}

export function enqueueGroups(
  queue: TypewriterQueue,
  added: readonly TypewriterGroup[],
): TypewriterQueue {
  const queued = new Set(queue.groups.map(({ key }) => key));
  const groups = added.filter(({ key, segmentKeys }) => segmentKeys.length > 0 && !queued.has(key));
  return groups.length > 0 ? { ...queue, groups: [...queue.groups, ...groups] } : queue;
}

/** Moves on to the next text. Ignored if `segmentKey` isn't the text being typed. */
export function finishActiveSegment(queue: TypewriterQueue, segmentKey: string): TypewriterQueue {
  if (segmentKey !== getActiveSegmentKey(queue)) return queue;
  const segmentIndex = queue.segmentIndex + 1;
  const isLast = segmentIndex === queue.groups[0]?.segmentKeys.length;
  return isLast ? { groups: queue.groups.slice(1), segmentIndex: 0 } : { ...queue, segmentIndex };
}

export function skipQueuedGroup(queue: TypewriterQueue, groupKey: string): TypewriterQueue {
  const groups = queue.groups.filter(({ key }) => key !== groupKey);
  if (groups.length === queue.groups.length) return queue;
  const wasFirst = queue.groups[0]?.key === groupKey;
  return { groups, segmentIndex: wasFirst ? 0 : queue.segmentIndex };
}
