import {
  AudioModule,
  type AudioRecorder,
  getRecordingPermissionsAsync,
  type RecordingOptions,
  RecordingPresets,
  requestRecordingPermissionsAsync,
} from 'expo-audio';
import { createInvalidator } from '@/shared/util/timing';
import {
  MICROPHONE_REFUSED_MESSAGE,
  type RecordedSound,
  type RecorderStatus,
} from './audioRecorderTypes';

/** The cast is needed because the package's web types have another name for this class. */
const { AudioRecorder: Recorder } = AudioModule as unknown as {
  AudioRecorder: new (options: RecordingOptions) => AudioRecorder;
};

const invalidateEarlier = createInvalidator();
let recorder: AudioRecorder | null = null;
/** The longest duration reported so far. A recorder that has stopped on its own reports 0. */
let longestMs = 0;
/** Caps the reported duration, because a recorder may stop slightly late. */
let maxMs = 0;

/** Records from the microphone, one recording at a time. */
export const audioRecorder = {
  async requestPermission(): Promise<boolean> {
    // Android pauses the app during a request, even if the permission is already granted.
    const { granted } = await getRecordingPermissionsAsync();
    return granted || (await requestRecordingPermissionsAsync()).granted;
  },

  /** Starts a recording of limited length. Returns false if cancelled before it has started. */
  async start({ maxSeconds }: { maxSeconds: number }): Promise<boolean> {
    audioRecorder.cancel();
    const isWanted = invalidateEarlier();
    if (!(await audioRecorder.requestPermission())) throw new Error(MICROPHONE_REFUSED_MESSAGE);
    if (!isWanted()) return false;
    const created = new Recorder(RecordingPresets.HIGH_QUALITY);
    try {
      await created.prepareToRecordAsync(RecordingPresets.HIGH_QUALITY);
      if (isWanted()) {
        created.record({ forDuration: maxSeconds });
        recorder = created;
        maxMs = maxSeconds * 1000;
        return true;
      }
    } catch (error) {
      created.release();
      throw error;
    }
    created.release();
    return false;
  },

  status(): RecorderStatus {
    const status = recorder?.getStatus();
    longestMs = Math.min(maxMs, Math.max(longestMs, status?.durationMillis ?? 0));
    return { isRecording: status?.isRecording ?? false, durationMs: longestMs };
  },

  /** Ends the recording and returns it, or null if there is none. */
  async stop(): Promise<RecordedSound | null> {
    const stopped = recorder;
    if (!stopped) return null;
    const { isRecording, durationMs } = audioRecorder.status();
    recorder = null;
    try {
      await stopped.stop().catch((error) => {
        if (isRecording) throw error; // a recorder that reached its limit may refuse a second stop
      });
      const { uri } = stopped;
      return uri ? { uri, type: 'audio/mp4', extension: 'm4a', durationMs } : null;
    } finally {
      stopped.release();
    }
  },

  /** Releases the microphone and discards the recording, even if it is only starting. */
  cancel(): void {
    invalidateEarlier();
    recorder?.release();
    recorder = null;
    longestMs = 0;
  },
};
