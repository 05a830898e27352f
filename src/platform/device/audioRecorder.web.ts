import { createInvalidator } from '@/shared/util/timing';
import {
  MICROPHONE_REFUSED_MESSAGE,
  type RecordedSound,
  type RecorderStatus,
} from './audioRecorderTypes';

/** Recording formats in order of preference, the most widely playable first. */
const FORMATS = ['audio/mp4;codecs=mp4a.40.2', 'audio/webm', 'audio/ogg'];
const EXTENSIONS: Partial<Record<string, string>> = { 'audio/mp4': 'm4a', 'audio/ogg': 'ogg' };

type Recording = {
  recorder: MediaRecorder;
  startedAt: number;
  maxMs: number;
  /** Set once the recorder has stopped, on its own or on request. */
  durationMs?: number;
  data: Promise<Blob>;
};

const invalidateEarlier = createInvalidator();
let recording: Recording | null = null;

/** Records from the microphone, one recording at a time. */
export const audioRecorder = {
  async requestPermission(): Promise<boolean> {
    try {
      release(await openMicrophone());
      return true;
    } catch {
      return false;
    }
  },

  /** Starts a recording of limited length. Returns false if cancelled before it has started. */
  async start({ maxSeconds }: { maxSeconds: number }): Promise<boolean> {
    audioRecorder.cancel();
    const isWanted = invalidateEarlier();
    const microphone = await openMicrophone();
    if (!isWanted()) {
      release(microphone);
      return false;
    }
    try {
      recording = record(microphone, maxSeconds * 1000);
    } catch (error) {
      release(microphone);
      throw error;
    }
    return true;
  },

  status(): RecorderStatus {
    if (!recording) return { isRecording: false, durationMs: 0 };
    const { startedAt, maxMs, durationMs = performance.now() - startedAt } = recording;
    return {
      isRecording: recording.durationMs === undefined,
      durationMs: Math.min(maxMs, durationMs), // the recorder may stop slightly late
    };
  },

  /** Ends the recording and returns it, or null if there is none. */
  async stop(): Promise<RecordedSound | null> {
    if (!recording) return null;
    const { recorder, data } = recording;
    const { durationMs } = audioRecorder.status();
    recording = null;
    if (recorder.state !== 'inactive') recorder.stop();
    const sound = await data;
    if (sound.size === 0) return null;
    const extension = EXTENSIONS[sound.type] ?? 'webm';
    return { uri: URL.createObjectURL(sound), type: sound.type, extension, durationMs };
  },

  /** Releases the microphone and discards the recording, even if it is only starting. */
  cancel(): void {
    invalidateEarlier();
    if (recording && recording.recorder.state !== 'inactive') recording.recorder.stop();
    recording = null;
  },
};

async function openMicrophone(): Promise<MediaStream> {
  if (!navigator.mediaDevices) throw new Error('当前浏览器不支持录音');
  try {
    return await navigator.mediaDevices.getUserMedia({ audio: true });
  } catch (error) {
    const isRefused = error instanceof DOMException && error.name === 'NotAllowedError';
    throw new Error(isRefused ? MICROPHONE_REFUSED_MESSAGE : '没有可用的麦克风');
  }
}

function release(microphone: MediaStream): void {
  for (const track of microphone.getTracks()) track.stop();
}

function record(microphone: MediaStream, maxMs: number): Recording {
  const mimeType = FORMATS.find((format) => MediaRecorder.isTypeSupported(format));
  const recorder = new MediaRecorder(microphone, { mimeType, audioBitsPerSecond: 128_000 });
  const parts: Blob[] = [];
  recorder.ondataavailable = ({ data }) => parts.push(data);
  const startedAt = performance.now();
  const data = new Promise<Blob>((resolve) => {
    recorder.onstop = () => {
      clearTimeout(limit);
      created.durationMs = performance.now() - startedAt;
      release(microphone);
      const [type] = recorder.mimeType.split(';');
      resolve(new Blob(parts, { type }));
    };
  });
  const created: Recording = { recorder, startedAt, maxMs, data };
  recorder.start();
  const limit = setTimeout(() => recorder.stop(), maxMs);
  return created;
}
