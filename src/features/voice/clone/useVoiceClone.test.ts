import { act, renderHook, waitFor } from '@testing-library/react-native';
import { audioRecorder } from '@/platform/device/audioRecorder';
import { pickFile } from '@/platform/device/filePicker';
import { fakeServer } from '@/platform/server/fakeServer';
import { VOICE_MATERIAL_CLONE_SAMPLE_FILE_MAX_BYTES } from '@/shared/speech/voice-material';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { sleep } from '@/shared/util/timing';
import { message } from '@/ui/overlays/toast/message';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { useVoiceClone } from './useVoiceClone';

jest.mock('@/platform/device/audioRecorder', () => ({
  audioRecorder: {
    requestPermission: async () => true,
    start: jest.fn(),
    status: jest.fn(),
    stop: jest.fn(),
    cancel: jest.fn(),
  },
}));
jest.mock('./readLocalUriAsDataUrl', () => ({ readLocalUriAsDataUrl: async () => 'data:' }));
jest.mock('@/platform/device/filePicker', () => ({ pickFile: jest.fn() }));
jest.mock('@/platform/device/imagePicker', () => ({}));
jest.mock('../playback/silencePlayback', () => ({ silencePlayback: jest.fn() }));

const recorder = jest.mocked(audioRecorder);
const onCloned = jest.fn();
const onCloningEnd = jest.fn();
const toast = () => useMessageStore.getState().messageInfo?.message;
const paths = (requests: { method?: string; url?: string }[]) =>
  requests.filter(({ method }) => method === 'post').map(({ url }) => url?.split('/').at(-1));

const render = () =>
  renderHook(
    ({ isOpen }: { isOpen: boolean }) => useVoiceClone({ isOpen, onCloned, onCloningEnd }),
    {
      initialProps: { isOpen: true },
    },
  );

const fakeAcceptingServer = () =>
  fakeServer(() => ({
    data: { sample_audio_url: 'voice-samples/1.m4a', voice_material_id: '9', items: [] },
  }));

const mockRecording = (durationMs: number) => {
  recorder.start.mockResolvedValue(true);
  recorder.status.mockReturnValue({ isRecording: false, durationMs });
  const sound = { uri: 'file:///take.m4a', type: 'audio/mp4', extension: 'm4a' };
  recorder.stop.mockResolvedValue({ ...sound, durationMs });
};

beforeEach(() => {
  jest.clearAllMocks();
  message.destroy();
});

test.each([
  [9900, [], '复刻失败：请至少录制 10 秒'],
  [10_000, ['uploadSample', 'clone'], '音色复刻成功'],
  [60_400, ['uploadSample', 'clone'], '音色复刻成功'],
])('a recording of %d ms sends %p', async (durationMs, sent, text) => {
  mockRecording(durationMs);
  const requests = fakeAcceptingServer();
  const { result } = await render();
  await act(async () => result.current.holdRecording());
  expect(result.current.phase).toBe('recording');
  await act(async () => result.current.releaseRecording());
  await waitFor(() => expect(toast()).toBe(text));
  expect(paths(requests)).toEqual(sent);
  expect(onCloned).toHaveBeenCalledTimes(sent.length ? 1 : 0);
});

test('ends the recording if the button is released while the recorder starts', async () => {
  mockRecording(0);
  const start = new PromiseDefer<boolean>();
  recorder.start.mockReturnValue(start.promise);
  const { result } = await render();
  await act(async () => result.current.holdRecording());
  await act(async () => result.current.releaseRecording());
  await act(async () => result.current.holdRecording());
  await act(async () => result.current.releaseRecording());
  await act(async () => start.resolve(true));
  expect(recorder.start).toHaveBeenCalledTimes(1);
  expect(recorder.cancel).toHaveBeenCalled();
  expect(result.current.phase).toBe('idle');
});

test('releases the microphone and sends nothing more after the sheet has closed', async () => {
  mockRecording(20_000);
  const requests = fakeAcceptingServer();
  const { result, rerender } = await render();
  await act(async () => result.current.holdRecording());
  await rerender({ isOpen: false });
  expect(recorder.cancel).toHaveBeenCalled();
  await act(async () => result.current.releaseRecording());
  await act(async () => result.current.holdRecording());
  expect(recorder.start).toHaveBeenCalledTimes(1);
  expect(requests).toEqual([]);
});

test("doesn't clone a sample if the sheet closes during its upload", async () => {
  jest.mocked(pickFile).mockResolvedValue({ uri: 'file:///a.mp3', name: 'a.mp3' });
  const upload = new PromiseDefer<object>();
  const requests = fakeServer(() => upload.promise);
  const { result, rerender } = await render();
  await act(async () => void result.current.pickAudio());
  expect(result.current.phase).toBe('submitting');
  await rerender({ isOpen: false });
  await act(async () => upload.resolve({ data: { sample_audio_url: 'voice-samples/1.mp3' } }));
  expect(paths(requests)).toEqual(['uploadSampleFile']);
});

const LIMIT = VOICE_MATERIAL_CLONE_SAMPLE_FILE_MAX_BYTES;
test.each([
  [{ name: 'a.mp3', size: LIMIT }, ['uploadSampleFile', 'clone'], '音色复刻成功'],
  [{ name: 'a.mp3', size: LIMIT + 1 }, [], '文件不能超过 50MB'],
  [{ name: 'a.xyz' }, [], '复刻失败：无法识别文件类型'],
  [{ name: 'a.xyz', file: new Blob() }, ['uploadSampleFile', 'clone'], '音色复刻成功'],
])('the file %p sends %p', async (file, sent, text) => {
  jest.mocked(pickFile).mockResolvedValue({ uri: 'file:///picked', ...file });
  const requests = fakeAcceptingServer();
  const { result } = await render();
  await act(async () => result.current.pickAudio());
  await waitFor(() => expect(toast()).toBe(text));
  expect(paths(requests)).toEqual(sent);
});

test.each([
  ['choosing the same file again returns its voice', ['file', 'file'], [1]],
  ['a second recording returns a new voice', ['recording', 'recording'], [2]],
  ['choosing the file again later still returns its voice', ['file', 'recording', 'file'], [2, 1]],
])('after a lost response, %s', async (caseTitle, samples, voiceNumbers) => {
  jest.useFakeTimers();
  mockRecording(20_000);
  jest.mocked(pickFile).mockResolvedValue({ uri: 'file:///a.mp3', name: 'a.mp3' });
  const voices = [{ voice_material_id: 'old' }];
  let losesResponses = false;
  const requests = fakeServer(({ url }) => {
    if (url?.endsWith('clone')) {
      voices.unshift({ voice_material_id: `${caseTitle} ${voices.length}` });
      losesResponses = voices.length === 2;
    }
    const sample_audio_url = `${requests.length}.m4a`;
    return losesResponses
      ? { status: 504 }
      : { data: { sample_audio_url, items: voices, ...voices[0] } };
  });
  for (const sample of samples) {
    const { result } = await render();
    if (sample === 'file') await act(async () => void result.current.pickAudio());
    else {
      await act(async () => result.current.holdRecording());
      await act(async () => result.current.releaseRecording());
    }
    await act(async () => jest.advanceTimersByTimeAsync(70_000));
    expect(onCloningEnd).toHaveBeenCalled();
    losesResponses = false;
  }
  expect(onCloned.mock.calls.map(([voice]) => voice.voice_material_id)).toEqual(
    voiceNumbers.map((count) => `${caseTitle} ${count}`),
  );
});

test.each([
  ['succeeds', { data: { voice_material_id: 'left' } }, ['left', 'right']],
  ['fails', { status: 504 }, ['alone']],
])(
  'after a lost response, finds the right voice even if an earlier clone from a closed sheet %s',
  async (_, response, clonedIds) => {
    jest.useFakeTimers();
    const voices: unknown[] = [];
    const responses = [response, { status: 504 }];
    fakeServer(async ({ url }) => {
      if (!url?.endsWith('clone')) {
        return { data: { sample_audio_url: '1.mp3', items: [...voices] } };
      }
      await sleep(5000);
      const next = responses.shift() ?? {};
      if ('data' in next) voices.unshift(next.data);
      else if (responses.length === 0) voices.unshift({ voice_material_id: clonedIds.at(-1) });
      return next;
    });
    const clone = async (name: string) => {
      jest.mocked(pickFile).mockResolvedValue({ uri: 'file:///picked', name });
      const { result, rerender } = await render();
      await act(async () => void result.current.pickAudio());
      return rerender;
    };
    const rerender = await clone('left.mp3');
    await rerender({ isOpen: false });
    await clone('right.mp3');
    await act(async () => jest.advanceTimersByTimeAsync(80_000));
    expect(onCloned.mock.calls.map(([voice]) => voice.voice_material_id)).toEqual(clonedIds);
  },
);
