import { type AudioPlayer, type AudioStatus, createAudioPlayer } from 'expo-audio';
import { create } from 'zustand';
import { useFullScreenVideo } from '@/features/media/video/useFullScreenVideo';
import { pauseAndRewind } from '@/platform/device/audioPlayer';
import { isForeground, onForegroundChange } from '@/platform/device/foreground';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import { UrlMaker } from '@/shared/media/url-maker';
import { createInvalidator } from '@/shared/util/timing';

/** `source` is a full address or a storage path. */
type Sound = { id: string; source: string };

type AudioProgressState = {
  /** The id of the sound that is playing or loading. Each control chooses its own id. */
  activeId: string | null;
  loading: boolean;
  /** The played share of the sound, from 0 to 1. */
  progress: number;
  toggle: (sound: Sound) => void;
  stop: (id: string) => void;
};

const IDLE_STATE = { activeId: null, loading: false, progress: 0 };

/** Plays short sounds. Starting a sound ends the previous one. */
export const useAudioProgressStore = create<AudioProgressState>()((set, get) => {
  let player: AudioPlayer | null = null;
  let loadedAddress: string | null = null;
  /**
   * Called whenever a sound starts or ends, so that an earlier sound that is still loading doesn't
   * play.
   */
  const invalidateEarlier = createInvalidator();

  const end = () => {
    invalidateEarlier();
    set(IDLE_STATE);
  };

  const fail = (error: unknown) => {
    console.warn('[useAudioProgressStore]', error);
    loadedAddress = null; // after a failure, the player needs the address again
    player?.pause();
    end();
  };

  const followPlayer = (status: AudioStatus) => {
    if (get().activeId === null) return;
    if (status.error) return fail(status.error);
    if (status.didJustFinish) return end();
    set({
      loading: !status.isLoaded || status.isBuffering,
      progress: status.duration > 0 ? status.currentTime / status.duration : 0,
    });
  };

  const makePlayer = () => {
    const created = createAudioPlayer(null, { updateInterval: 100 });
    created.addListener('playbackStatusUpdate', followPlayer);
    return created;
  };

  const start = async ({ id, source }: Sound) => {
    const address = UrlMaker.asset(source);
    const isNewest = invalidateEarlier();
    set({ activeId: id, loading: true, progress: 0 });
    try {
      player ??= makePlayer();
      player.pause(); // a playing player would start the new sound at once
      if (address !== loadedAddress) {
        player.replace(address);
        loadedAddress = address;
      }
      await player.seekTo(0);
      if (isNewest()) player.play();
    } catch (error) {
      if (isNewest()) fail(error);
    }
  };

  const stop = () => {
    end();
    if (player) pauseAndRewind(player).catch(() => {});
  };

  return {
    ...IDLE_STATE,
    toggle: (sound) => {
      if (get().activeId === sound.id) return stop();
      if (!isForeground()) return; // the user left the app while the server made the sound
      start(sound).catch((error) => console.warn('[useAudioProgressStore]', error));
    },
    stop: (id) => {
      if (get().activeId === id) stop();
    },
  };
});

/** Stops the sound that is playing or loading, if any. */
export function stopActiveSound(): void {
  const { activeId, stop } = useAudioProgressStore.getState();
  if (activeId !== null) stop(activeId);
}

registerUserScopedReset(stopActiveSound);
// Otherwise, Android would play the rest of the sound as soon as the user returns to the app.
onForegroundChange((isForeground) => {
  if (!isForeground) stopActiveSound();
});
// When a video opens, Android pauses the sound, but it would still look as if it were playing.
useFullScreenVideo.subscribe(({ visible }) => {
  if (visible) stopActiveSound();
});
