import { PromiseDefer } from '@/shared/util/promise-defer';
import { nextTick } from '@/shared/util/timing';
import { SpeechClient } from './speech-client';
import {
  SpeechPlaybackController,
  type SpeechPlaybackHandle,
  type SpeechPlaybackInput,
} from './speech-playback-controller';

class FakeSound implements SpeechPlaybackHandle {
  state = 'new';
  starting = Promise.resolve();
  end: (playedMs: number) => void = () => {};
  break: (error: unknown) => void = () => {};

  onEnded(handler: FakeSound['end']) {
    this.end = handler;
  }
  onError(handler: FakeSound['break']) {
    this.break = handler;
  }
  resume() {
    this.state = 'playing';
    return this.starting;
  }
  pause() {
    this.state = 'paused';
  }
  isPaused() {
    return this.state === 'paused';
  }
  stop() {
    this.state = 'stopped';
  }
}

/** Creates a player whose sounds are ready only when the test provides them. */
function setUp(sourceKind: SpeechPlaybackInput['kind'] = 'native') {
  const inputs: SpeechPlaybackInput[] = [];
  const pendingSounds: PromiseDefer<SpeechPlaybackHandle>[] = [];
  const controller = new SpeechPlaybackController(
    SpeechClient.create({ getBaseUrl: () => '', getAuthHeaders: async () => ({}) }),
    {
      sourceKind,
      driver: {
        create: (input) => {
          const pendingSound = new PromiseDefer<SpeechPlaybackHandle>();
          inputs.push(input);
          pendingSounds.push(pendingSound);
          return pendingSound.promise;
        },
      },
    },
  );

  const log: string[] = [];
  const play = async (name: string) => {
    const playback = controller.playCustom({
      customSource: {
        sampleRate: 16000,
        createNativeSource: async () => ({ uri: name, method: 'POST', headers: {}, body: '' }),
        createStream: () =>
          SpeechClient.createStream(new Response('', { headers: { 'content-type': 'audio/L16' } })),
      },
      onStarted: () => log.push(`${name} started`),
      onEnded: (playedMs) => log.push(`${name} ended after ${playedMs}`),
      onError: () => log.push(`${name} failed`),
      onStopped: () => log.push(`${name} stopped`),
    });
    playback.then(
      () => log.push(`${name} fulfilled`),
      (error) => log.push(`${name} rejected: ${error.message}`),
    );
    await nextTick();
  };
  const provideSound = async (index: number, sound = new FakeSound()) => {
    pendingSounds[index]?.resolve(sound);
    await nextTick();
    return sound;
  };
  return { controller, inputs, pendingSounds, log, play, provideSound };
}

test('plays a speech to its end and reports the end once', async () => {
  const { inputs, log, play, provideSound } = setUp();
  await play('a');
  const sound = await provideSound(0);
  expect(inputs).toMatchObject([{ kind: 'native', source: { uri: 'a' } }]);
  expect(sound.state).toBe('playing');

  sound.end(1200);
  sound.end(1200);
  sound.break(new Error('late'));
  await nextTick();
  expect(log).toEqual(['a started', 'a ended after 1200', 'a fulfilled']);
  expect(sound.state).toBe('stopped');
});

test('a player error rejects the promise', async () => {
  const { log, play, provideSound } = setUp();
  await play('a');
  const sound = await provideSound(0);
  sound.break(new Error('no audio'));
  await nextTick();
  expect(log).toEqual(['a started', 'a failed', 'a rejected: no audio']);
  expect(sound.state).toBe('stopped');
});

test('a newer speech replaces one whose sound is still loading', async () => {
  const { log, play, provideSound } = setUp();
  await play('a');
  await play('b');
  const newer = await provideSound(1);
  const older = await provideSound(0);
  expect(log).toEqual(['a stopped', 'a fulfilled', 'b started']);
  expect([older.state, newer.state]).toEqual(['stopped', 'playing']);
});

test('a stopped speech reports no later failure or start', async () => {
  const { controller, pendingSounds, log, play, provideSound } = setUp();
  await play('a');
  controller.stop();
  pendingSounds[0]?.reject(new Error('aborted'));

  await play('b');
  const sound = new FakeSound();
  const start = new PromiseDefer();
  sound.starting = start.promise;
  await provideSound(1, sound);
  controller.stop();
  start.resolve();
  await nextTick();
  expect(log).toEqual(['a stopped', 'a fulfilled', 'b stopped', 'b fulfilled']);
  expect(sound.state).toBe('stopped');
});

test('pauses and resumes', async () => {
  const { controller, play, provideSound } = setUp();
  expect(await controller.togglePause()).toBe(false);
  await play('a');
  const sound = await provideSound(0);
  expect(await controller.togglePause()).toBe(true);
  expect(sound.state).toBe('paused');
  expect(await controller.togglePause()).toBe(false);
  expect(sound.state).toBe('playing');
});

test('a chunk player receives the sample rate of its source', async () => {
  const { inputs, play } = setUp('chunks');
  await play('a');
  expect(inputs).toMatchObject([{ kind: 'chunks', sampleRate: 16000 }]);
});
