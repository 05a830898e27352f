import { createTickets } from '@/shared/util/timing';
import {
  MICROPHONE_REFUSED_MESSAGE,
  type RecordedSound,
  type RecorderStatus,
} from './audioRecorderRecords';

/** Recording formats in order of preference, the most widely playable first. */
const FORMATS = ['audio/mp4;codecs=mp4a.40.2', 'audio/webm', 'audio/ogg'];
const EXTENSIONS: Partial<Record<string, string>> = { 'audio/mp4': 'm4a', 'audio/ogg': 'ogg' };

type Take = {
  recorder: MediaRecorder;
  startedAt: number;
  maxMs: number;
  /** Set once the recorder has stopped, on its own or on request. */
  durationMs?: number;
  data: Promise<Blob>;
};

const takeTicket = createTickets();
let take: Take | null = null;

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

  /** Records until `stop` or the time limit. Returns false if cancelled before it has started. */
  async start({ maxSeconds }: { maxSeconds: number }): Promise<boolean> {
    audioRecorder.cancel();
    const isWanted = takeTicket();
    const microphone = await openMicrophone();
    if (!isWanted()) {
      release(microphone);
      return false;
    }
    try {
      take = record(microphone, maxSeconds * 1000);
    } catch (error) {
      release(microphone);
      throw error;
    }
    return true;
  },

  status(): RecorderStatus {
    if (!take) return { isRecording: false, durationMs: 0 };
    const { startedAt, maxMs, durationMs = performance.now() - startedAt } = take;
    return {
      isRecording: take.durationMs === undefined,
      durationMs: Math.min(maxMs, durationMs), // the recorder may stop slightly late
    };
  },

  /** Ends the recording and returns it, or null if there is none. */
  async stop(): Promise<RecordedSound | null> {
    if (!take) return null;
    const { recorder, data } = take;
    const { durationMs } = audioRecorder.status();
    take = null;
    if (recorder.state !== 'inactive') recorder.stop();
    const sound = await data;
    if (sound.size === 0) return null;
    const extension = EXTENSIONS[sound.type] ?? 'webm';
    return { uri: URL.createObjectURL(sound), type: sound.type, extension, durationMs };
  },

  /** Releases the microphone and discards the recording, even if it is only starting. */
  cancel(): void {
    takeTicket();
    if (take && take.recorder.state !== 'inactive') take.recorder.stop();
    take = null;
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

function record(microphone: MediaStream, maxMs: number): Take {
  const mimeType = FORMATS.find((format) => MediaRecorder.isTypeSupported(format));
  const recorder = new MediaRecorder(microphone, { mimeType, audioBitsPerSecond: 128_000 });
  const parts: Blob[] = [];
  recorder.ondataavailable = ({ data }) => parts.push(data);
  const startedAt = performance.now();
  const data = new Promise<Blob>((resolve) => {
    recorder.onstop = () => {
      clearTimeout(limit);
      made.durationMs = performance.now() - startedAt;
      release(microphone);
      const [type] = recorder.mimeType.split(';');
      resolve(new Blob(parts, { type }));
    };
  });
  const made: Take = { recorder, startedAt, maxMs, data };
  recorder.start();
  const limit = setTimeout(() => recorder.stop(), maxMs);
  return made;
}
