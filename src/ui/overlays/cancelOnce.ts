type Cancellable = { onCancel?: () => void };

const cancelled = new WeakSet<Cancellable>();

export function cancelOnce(record: Cancellable): void {
  if (cancelled.has(record)) return;
  cancelled.add(record);
  record.onCancel?.();
}

/** For what leaves unanswered: its caller may wait for an answer, the one who displaced it is not to blame. */
export function cancelDisplaced(record: Cancellable): void {
  try {
    cancelOnce(record);
  } catch (error) {
    console.error('[overlays] onCancel failed', error);
  }
}
