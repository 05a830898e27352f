type Cancellable = { onCancel?: () => void };

const cancelled = new WeakSet<Cancellable>();

export function cancelOnce(record: Cancellable): void {
  if (cancelled.has(record)) return;
  cancelled.add(record);
  record.onCancel?.();
}

/**
 * Cancels an overlay that closes without an answer, because its caller may be waiting for one. An
 * error in `onCancel` is only logged, because the code that closes the overlay didn't cause it.
 */
export function cancelSafely(record: Cancellable): void {
  try {
    cancelOnce(record);
  } catch (error) {
    console.error('[overlays] onCancel failed', error);
  }
}
