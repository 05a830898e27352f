type Size = { width: number; height: number };

/** Reads the size from the file's metadata, because a browser's player doesn't report it. */
export function watchVideoSize(
  _player: object,
  address: string,
  onSize: (size: Size) => void,
): () => void {
  const probe = document.createElement('video');
  probe.preload = 'metadata';
  probe.onloadedmetadata = () => onSize({ width: probe.videoWidth, height: probe.videoHeight });
  probe.src = address;
  return () => {
    probe.onloadedmetadata = null;
    probe.removeAttribute('src');
  };
}
