type Size = { width: number; height: number };

/** A browser's player doesn't tell its tracks, so the head of the file is read for it. */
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
