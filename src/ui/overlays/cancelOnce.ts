type Cancellable = { onCancel?: () => void };

const cancelled = new WeakSet<Cancellable>();

export function cancelOnce(record: Cancellable): void {
  if (cancelled.has(record)) return;
  cancelled.add(record);
  record.onCancel?.();
}

/**
 * Cancels an overlay that closes without an answer, since its caller may wait for one. An error is
 * only logged, because the code that replaced the overlay didn't cause it.
 */
export function cancelReplaced(record: Cancellable): void {
  try {
    cancelOnce(record);
  } catch (error) {
    console.error('[overlays] onCancel failed', error);
  }
}
