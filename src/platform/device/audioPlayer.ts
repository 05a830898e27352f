import type { AudioPlayer } from 'expo-audio';

export async function pauseAndRewind(player: AudioPlayer): Promise<void> {
  player.pause();
  await player.seekTo(0);
}
