import { type AudioSource, useAudioPlayer } from 'expo-audio';
import { useEffect, useState } from 'react';
import { pauseAndRewind } from '@/platform/device/audioPlayer';

/**
 * Plays a sound for one component. The returned functions never throw, because a failure to play
 * the sound must not interrupt anything else.
 */
export function useAudio(
  source: AudioSource | undefined,
  { isLooping = false, volume = 1 }: { isLooping?: boolean; volume?: number } = {},
) {
  const player = useAudioPlayer(source ?? null);
  const [isPlaying, setIsPlaying] = useState(false);

  useEffect(() => {
    const subscription = player.addListener('playbackStatusUpdate', ({ playing }) =>
      setIsPlaying(playing),
    );
    return () => {
      subscription.remove();
      attempt(() => pauseAndRewind(player));
    };
  }, [player]);

  return {
    isPlaying,
    startAudio: () =>
      attempt(() => {
        if (!source) return console.debug('[useAudio] no sound to play');
        player.loop = isLooping;
        player.volume = volume;
        player.play();
      }),
    stopAudio: () => attempt(() => pauseAndRewind(player)),
    pauseAudio: () => attempt(() => player.pause()),
    resumeAudio: () => attempt(() => player.play()),
    setVolume: (value: number) =>
      attempt(() => {
        player.volume = Math.max(0, Math.min(value, 1));
      }),
  };
}

async function attempt(work: () => unknown): Promise<void> {
  try {
    await work();
  } catch (error) {
    console.warn('[useAudio]', error);
  }
}
