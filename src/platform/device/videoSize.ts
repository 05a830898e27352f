import type { VideoPlayer } from 'expo-video';

type Size = { width: number; height: number };

/** Reports a video's size as soon as it is known. Returns the unsubscribe function. */
export function watchVideoSize(
  player: VideoPlayer,
  _address: string,
  onSize: (size: Size) => void,
): () => void {
  if (player.videoTrack) onSize(player.videoTrack.size);
  const subscription = player.addListener('videoTrackChange', ({ videoTrack }) => {
    if (videoTrack) onSize(videoTrack.size);
  });
  return () => subscription.remove();
}
