import type { VideoPlayer } from 'expo-video';

type Size = { width: number; height: number };

/** Tells the size of what a player shows as soon as it is known; gives what ends that. */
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
