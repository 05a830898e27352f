/**
 * Browsers report upload progress too late to detect a lost connection. This only checks whether
 * the browser was offline when the write began.
 */
export function watchSending() {
  const wasOffline = !navigator.onLine;
  return { onUploadProgress: undefined, wasNeverSent: () => wasOffline };
}
