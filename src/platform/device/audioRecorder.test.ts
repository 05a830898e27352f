import { PromiseDefer } from '@/shared/util/promise-defer';
import { audioRecorder } from './audioRecorder';

/** The recorders that the module has created during the current test. */
const mockRecorders: { isRecording: boolean; durationMs: number; isReleased: boolean }[] = [];
let mockPreparing = Promise.resolve();
jest.mock('expo-audio', () => ({
  RecordingPresets: {},
  getRecordingPermissionsAsync: async () => ({ granted: true }),
  AudioModule: {
    AudioRecorder: class {
      uri = 'file:///recording.m4a';
      isRecording = false;
      durationMs = 0;
      isReleased = false;
      constructor() {
        mockRecorders.push(this);
      }
      prepareToRecordAsync = () => mockPreparing;
      record() {
        this.isRecording = true;
      }
      getStatus() {
        return { isRecording: this.isRecording, durationMillis: this.durationMs };
      }
      async stop() {
        if (!this.isRecording) throw new Error('not recording');
        this.isRecording = false;
      }
      release() {
        this.isRecording = false;
        this.isReleased = true;
      }
    },
  },
}));

beforeEach(() => {
  mockRecorders.length = 0;
  mockPreparing = Promise.resolve();
});

test('keeps the duration of a recording that stopped at its limit', async () => {
  expect(await audioRecorder.start({ maxSeconds: 60 })).toBe(true);
  const [recorder] = mockRecorders;
  Object.assign(recorder ?? {}, { durationMs: 61_200 });
  audioRecorder.status();
  Object.assign(recorder ?? {}, { durationMs: 0, isRecording: false });
  expect(await audioRecorder.stop()).toMatchObject({ durationMs: 60_000, extension: 'm4a' });
  expect(recorder?.isReleased).toBe(true);
});

test('releases the microphone if the recording is cancelled while it starts', async () => {
  const prepared = new PromiseDefer<void>();
  mockPreparing = prepared.promise;
  const started = audioRecorder.start({ maxSeconds: 60 });
  await new Promise(setImmediate);
  audioRecorder.cancel();
  prepared.resolve();
  expect(await started).toBe(false);
  expect(mockRecorders).toMatchObject([{ isRecording: false, isReleased: true }]);
  expect(await audioRecorder.stop()).toBeNull();
});
