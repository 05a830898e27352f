/** True once any upload progress has been reported. Until then, missing progress means nothing. */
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
