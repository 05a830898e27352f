type Cancellable = { onCancel?: () => void };

const cancelled = new WeakSet<Cancellable>();

export function cancelOnce(record: Cancellable): void {
  if (cancelled.has(record)) return;
  cancelled.add(record);
  record.onCancel?.();
}

/**
 * Runs the `onCancel` of an overlay that closes before the user has answered, because the caller
 * may be waiting for an answer. An error in `onCancel` is only logged, because the code that closes
 * the overlay didn't cause it.
 */
export function cancelSafely(record: Cancellable): void {
  try {
    cancelOnce(record);
  } catch (error) {
    console.error('[overlays] onCancel failed', error);
  }
}
