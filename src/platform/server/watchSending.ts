/**
 * True once any write has reported upload progress. Until then, a write without progress may still
 * have been sent.
 */
let reportsUploads = false;

/** Tracks whether a write has left the device. If it hasn't, it can't have taken effect. */
export function watchSending() {
  let hasLeft = false;
  return {
    onUploadProgress: () => {
      hasLeft = true;
      reportsUploads = true;
    },
    wasNeverSent: () => reportsUploads && !hasLeft,
  };
}
