import type { AudioPlayer } from 'expo-audio';

/** Silences the player and puts it back to the start of its sound. */
export async function pauseAndRewind(player: AudioPlayer): Promise<void> {
  player.pause();
  await player.seekTo(0);
}
