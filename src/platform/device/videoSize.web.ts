type Size = { width: number; height: number };

/** Reads the size from the file's metadata, because expo-video doesn't report it in browsers. */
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
