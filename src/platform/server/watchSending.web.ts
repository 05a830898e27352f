/** Browsers report progress too late to detect a lost connection, but know if they are offline. */
export function watchSending() {
  const wasOffline = !navigator.onLine;
  return { onUploadProgress: undefined, wasNeverSent: () => wasOffline };
}
