type Cancellable = { onCancel?: (isAnswer: boolean) => void };

const cancelled = new WeakSet<Cancellable>();

export function cancelOnce(overlay: Cancellable, isAnswer: boolean): void {
  if (cancelled.has(overlay)) return;
  cancelled.add(overlay);
  overlay.onCancel?.(isAnswer);
}

/**
 * Runs the `onCancel` of an overlay that closes before the user has answered, because the caller
 * may be waiting for an answer. An error in `onCancel` is only logged, because the code that closes
 * the overlay didn't cause it.
 */
export function cancelSafely(overlay: Cancellable): void {
  try {
    cancelOnce(overlay, false);
  } catch (error) {
    console.error('[overlays] onCancel failed', error);
  }
}
