/** Set by the first upload that is reported: until then silence means nothing. */
let reportsUploads = false;

/** Whether a write has left the device: what never did can't have been done. */
export function watchDeparture() {
  let hasLeft = false;
  return {
    onUploadProgress: () => {
      hasLeft = true;
      reportsUploads = true;
    },
    neverLeft: () => reportsUploads && !hasLeft,
  };
}
