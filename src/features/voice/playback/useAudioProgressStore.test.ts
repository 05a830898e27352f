import type { AudioStatus } from 'expo-audio';
import { AppState } from 'react-native';
import { openFullScreenVideo } from '@/features/media/video/fullScreenVideo';
import { useAudioProgressStore } from './useAudioProgressStore';

type Listener = (status: Partial<AudioStatus>) => void;

/**
 * Like the real player, keeps playing when its sound is replaced, and reports the end of the
 * previous sound late. After a failure, it stays silent until the sound has been replaced.
 */
const mockPlayer = {
  sound: '',
  isBroken: false,
  playing: false,
  get paused() {
    return !mockPlayer.playing;
  },
  loads: 0,
  emitStatus: (() => {}) as Listener,
  addListener: (_: string, listener: Listener) => {
    mockPlayer.emitStatus = listener;
  },
  pause: () => {
    mockPlayer.playing = false;
  },
  replace: (sound: string) => {
    Object.assign(mockPlayer, { sound, isBroken: false, loads: mockPlayer.loads + 1 });
  },
  seekTo: async () => mockPlayer.emitStatus({ didJustFinish: true }),
  play: () => {
    mockPlayer.playing = !mockPlayer.isBroken;
  },
};
jest.mock('expo-audio', () => ({ createAudioPlayer: () => mockPlayer }));

const A = { id: 'a', source: 'https://sounds.test/a.mp3' };
const B = { id: 'b', source: 'https://sounds.test/b.mp3' };
const settle = () => new Promise(setImmediate);
const { toggle, stop } = useAudioProgressStore.getState();

async function tap(...sounds: (typeof A)[]) {
  for (const sound of sounds) toggle(sound);
  await settle();
  const { activeId } = useAudioProgressStore.getState();
  return { activeId, heard: mockPlayer.playing ? mockPlayer.sound : null };
}

afterEach(() => stop(useAudioProgressStore.getState().activeId ?? ''));

test('plays only the sound that was tapped last, and a second tap stops it', async () => {
  expect(await tap(A, B)).toEqual({ activeId: 'b', heard: B.source });
  expect(await tap(A)).toEqual({ activeId: 'a', heard: A.source });
  expect(await tap(A)).toEqual({ activeId: null, heard: null });
  expect(await tap(A, A)).toEqual({ activeId: null, heard: null });
});

function leaveApp(): void {
  Object.assign(AppState, { currentState: 'background' });
  for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) {
    listener('background');
  }
  Object.assign(AppState, { currentState: 'active' });
}

const LOADED = { isLoaded: true, isBuffering: false, currentTime: 1, duration: 4 };

function pauseFromOutside(): void {
  mockPlayer.playing = false;
  mockPlayer.emitStatus({ ...LOADED, playing: false });
}

test.each([
  ['a video opens', () => openFullScreenVideo({ uri: 'chat/a.mp4' })],
  ['the user leaves the app', leaveApp],
  ['Android pauses it', pauseFromOutside],
])('stops the sound when %s', async (_, interrupt) => {
  await tap(A);
  mockPlayer.emitStatus({ ...LOADED, playing: true });
  interrupt();
  expect(useAudioProgressStore.getState().activeId).toBeNull();
  expect(mockPlayer.playing).toBe(false);
});

test('replays a finished sound without loading it again', async () => {
  await tap(A);
  const { loads } = mockPlayer;
  mockPlayer.emitStatus({ ...LOADED, playing: true });
  expect(useAudioProgressStore.getState()).toMatchObject({ loading: false, progress: 0.25 });
  mockPlayer.emitStatus({ didJustFinish: true });
  expect(useAudioProgressStore.getState()).toMatchObject({ activeId: null, progress: 0 });
  expect(await tap(A)).toEqual({ activeId: 'a', heard: A.source });
  expect(mockPlayer.loads).toBe(loads);
});

test('retries a sound that failed to load', async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  await tap(A);
  mockPlayer.isBroken = true;
  mockPlayer.emitStatus({ error: 'no connection' });
  expect(useAudioProgressStore.getState().activeId).toBeNull();
  expect(await tap(A)).toEqual({ activeId: 'a', heard: A.source });
});
