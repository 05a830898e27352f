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
  /** False while a sound is prepared, because the player may still report on the previous one. */
  let isStarted = false;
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
    if (!isStarted) return;
    if (status.didJustFinish) return end();
    // Android pauses the sound if the user removes the earphones or starts music in another app.
    if (!status.playing && !status.isBuffering && player?.paused) return stop();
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
    isStarted = false;
    set({ activeId: id, loading: true, progress: 0 });
    try {
      player ??= makePlayer();
      player.pause(); // a playing player would start the new sound at once
      if (address !== loadedAddress) {
        player.replace(address);
        loadedAddress = address;
      }
      await player.seekTo(0);
      if (!isNewest()) return;
      isStarted = true;
      player.play();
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
// When the user leaves the app, Android pauses only a sound that is playing. One that is still loading
// would start in the background.
onForegroundChange((isForeground) => {
  if (!isForeground) stopActiveSound();
});
// Android pauses the sound only once the video plays, and a browser doesn't pause it at all.
useFullScreenVideo.subscribe(({ visible }) => {
  if (visible) stopActiveSound();
});
