/** A browser reports uploads too late for a line that breaks at once, but it knows when there is none. */
export function watchDeparture() {
  const wasOffline = !navigator.onLine;
  return { onUploadProgress: undefined, neverLeft: () => wasOffline };
}
