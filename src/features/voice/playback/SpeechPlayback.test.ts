import { AppState } from 'react-native';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { SpeechPlayback } from './SpeechPlayback';

const settle = () => new Promise(setImmediate);

type Source = {
  samples: Float32Array<ArrayBuffer>;
  startsAt: number;
  isStopped: boolean;
  end: () => void;
};

/**
 * A fake speaker. The test decides when each sound ends. A context can be resumed only while
 * `output` is the same as when it was created.
 */
const mockSpeaker = { output: 'phone', currentTime: 0, isAwake: false, sources: [] as Source[] };
jest.mock('@/platform/device/audioContext', () => ({
  onSourceEnded: (source: Source, handler: () => void) => {
    source.end = handler;
  },
  createAudioContext: (_sampleRate: number, output = mockSpeaker.output) => ({
    get currentTime() {
      return mockSpeaker.currentTime;
    },
    resume: async () => {
      if (output !== mockSpeaker.output) throw new Error('Failed to resume audio context.');
      mockSpeaker.isAwake = true;
    },
    suspend: async () => {
      mockSpeaker.isAwake = false;
    },
    createBuffer: (_channels: number, length: number) => {
      const samples = new Float32Array(length);
      return { samples, copyToChannel: (from: Float32Array) => samples.set(from) };
    },
    createBufferSource: () => {
      const source = {
        samples: new Float32Array(),
        startsAt: 0,
        isStopped: false,
        end: () => {},
        set buffer(buffer: Pick<Source, 'samples'>) {
          source.samples = buffer.samples;
        },
        connect: () => {},
        start: (time: number) => {
          source.startsAt = time;
          mockSpeaker.sources.push(source);
        },
        stop: () => {
          source.isStopped = true;
        },
      };
      return source;
    },
  }),
}));

/** Starts a fake server that streams what the test sends: bytes, null for the end, or an error. */
function startServer() {
  const parts: PromiseDefer<Uint8Array | null>[] = [new PromiseDefer()];
  let readCount = 0;
  const requests: RequestInit[] = [];
  globalThis.fetch = jest.fn(async (_: string, request: RequestInit) => {
    requests.push(request);
    return {
      ok: true,
      headers: new Headers({ 'content-type': 'audio/pcm' }),
      body: {
        getReader: () => ({
          read: async () => {
            const value = await parts[readCount]?.promise;
            readCount += 1;
            return { value, done: !value };
          },
          cancel: async () => {},
        }),
      },
    };
  }) as unknown as typeof fetch;
  const next = () => {
    const part = parts.at(-1);
    parts.push(new PromiseDefer());
    return part;
  };
  return {
    requests,
    send: async (bytes: Uint8Array | null) => {
      next()?.resolve(bytes);
      await settle();
    },
    fail: async (error: Error) => {
      next()?.reject(error);
      await settle();
    },
  };
}

const BODY = {
  voiceMaterialId: '7',
  platform: 'volc',
  model: 'm',
  voiceId: 'v',
  text: '你好',
  format: 'mp3',
  sampleRate: 24000,
  rate: 1,
  pitch: 1,
  volume: 50,
} as const;

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  Object.assign(mockSpeaker, { currentTime: 0, isAwake: false, sources: [] });
});
afterEach(() => {
  SpeechPlayback.stop();
  jest.runAllTimers();
  jest.useRealTimers();
});

test('plays chunks of any size without gaps, and reports the duration', async () => {
  const server = startServer();
  const onEnded = jest.fn();
  const played = SpeechPlayback.play({ body: BODY, onEnded });
  await settle();
  const { headers, body } = server.requests[0] ?? {};
  expect(headers).toEqual({ 'Content-Type': 'application/json' }); // a guest has no token to send
  expect(JSON.parse(String(body))).toMatchObject({ text: '你好', format: 'pcm' });

  const sound = new Uint8Array(2 * 4800 + 3);
  sound.set([0x00, 0x40, 0x00, 0x80]); // 16384 and -32768
  await server.send(sound.subarray(0, 3));
  expect(mockSpeaker.sources).toHaveLength(0);
  await server.send(sound.subarray(3));
  await server.send(null);
  const [first, second, rest] = mockSpeaker.sources;
  expect(first?.samples.slice(0, 3)).toEqual(new Float32Array([0.5, -1, 0]));
  expect([second?.startsAt, rest?.startsAt, rest?.samples.length]).toEqual([0.1, 0.2, 1]);

  for (const source of mockSpeaker.sources) source.end();
  await played;
  expect(onEnded.mock.lastCall[0]).toBeCloseTo(200 + 1 / 24);
  expect(mockSpeaker.isAwake).toBe(true); // the last sounds may still be audible
  jest.runAllTimers();
  expect(mockSpeaker.isAwake).toBe(false);
});

test('plays after the user has connected earphones', async () => {
  mockSpeaker.output = 'earphones';
  const server = startServer();
  const played = SpeechPlayback.play({ body: BODY });
  await settle();
  await server.send(new Uint8Array(4800));
  await server.send(null);
  mockSpeaker.sources[0]?.end();
  await played;
  expect(mockSpeaker).toMatchObject({ isAwake: true, sources: [{ isStopped: false }] });
});

test('schedules only the next seconds of a long speech', async () => {
  const server = startServer();
  SpeechPlayback.play({ body: BODY });
  await settle();
  await server.send(new Uint8Array(200 * 4800));
  expect(mockSpeaker.sources).toHaveLength(50);
  mockSpeaker.sources[0]?.end();
  await jest.advanceTimersByTimeAsync(100);
  expect(mockSpeaker.sources).toHaveLength(51);
});

test('stops the current speech when a new one starts', async () => {
  const older = startServer();
  const overtaken = SpeechPlayback.play({ body: BODY });
  await settle();
  await older.send(new Uint8Array(4800));
  const newer = startServer();
  SpeechPlayback.play({ body: BODY });
  await overtaken;
  await settle();
  await older.send(new Uint8Array(4800));
  await newer.send(new Uint8Array(4800));
  jest.runAllTimers();
  expect(mockSpeaker).toMatchObject({
    isAwake: true,
    sources: [{ isStopped: true }, { isStopped: false }],
  });
});

test('rejects if the stream is empty or breaks off, and stops the sound', async () => {
  const empty = startServer();
  const silent = expect(SpeechPlayback.play({ body: BODY })).rejects.toThrow('未收到音频数据');
  await settle();
  await empty.send(new Uint8Array(1));
  await empty.send(null);
  await silent;

  const breaking = startServer();
  const broken = expect(SpeechPlayback.play({ body: BODY })).rejects.toThrow('信号不太稳定');
  await settle();
  await breaking.send(new Uint8Array(4800));
  await breaking.fail(new TypeError('network error'));
  await broken;
  expect(mockSpeaker.sources).toMatchObject([{ isStopped: true }]);
  jest.runAllTimers();
  expect(mockSpeaker.isAwake).toBe(false);
});

test('suspends the context at once if the user leaves the app', async () => {
  const server = startServer();
  SpeechPlayback.play({ body: BODY });
  await settle();
  await server.send(new Uint8Array(4800));
  expect(mockSpeaker.isAwake).toBe(true);
  Object.assign(AppState, { currentState: 'background' });
  for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) {
    listener('background');
  }
  expect(mockSpeaker.isAwake).toBe(false);
});
