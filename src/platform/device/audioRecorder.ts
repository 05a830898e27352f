import {
  AudioModule,
  type AudioRecorder,
  type RecordingOptions,
  RecordingPresets,
  requestRecordingPermissionsAsync,
} from 'expo-audio';
import { createTickets } from '@/shared/util/timing';
import {
  MICROPHONE_REFUSED_MESSAGE,
  type RecordedSound,
  type RecorderStatus,
} from './audioRecorderRecords';

/** The web build's types of the same module call it by another name. */
const { AudioRecorder: Recorder } = AudioModule as unknown as {
  AudioRecorder: new (options: RecordingOptions) => AudioRecorder;
};

const takeTicket = createTickets();
let recorder: AudioRecorder | null = null;
/** A recorder that has stopped by itself reports 0: the longest time seen holds. */
let longestMs = 0;
/** It may stop a little late, which the user cannot help. */
let maxMs = 0;

/** The microphone, for one recording at a time. */
export const audioRecorder = {
  async requestPermission(): Promise<boolean> {
    return (await requestRecordingPermissionsAsync()).granted;
  },

  /** Records until `stop`, at most for the given time; false when it was cancelled meanwhile. */
  async start({ maxSeconds }: { maxSeconds: number }): Promise<boolean> {
    audioRecorder.cancel();
    const isWanted = takeTicket();
    if (!(await audioRecorder.requestPermission())) throw new Error(MICROPHONE_REFUSED_MESSAGE);
    if (!isWanted()) return false;
    const made = new Recorder(RecordingPresets.HIGH_QUALITY);
    try {
      await made.prepareToRecordAsync(RecordingPresets.HIGH_QUALITY);
      if (isWanted()) {
        made.record({ forDuration: maxSeconds });
        recorder = made;
        maxMs = maxSeconds * 1000;
        return true;
      }
    } catch (error) {
      made.release();
      throw error;
    }
    made.release();
    return false;
  },

  status(): RecorderStatus {
    const status = recorder?.getStatus();
    longestMs = Math.min(maxMs, Math.max(longestMs, status?.durationMillis ?? 0));
    return { isRecording: status?.isRecording ?? false, durationMs: longestMs };
  },

  /** Ends the recording and hands it over; null when there is none. */
  async stop(): Promise<RecordedSound | null> {
    const stopped = recorder;
    if (!stopped) return null;
    const { isRecording, durationMs } = audioRecorder.status();
    recorder = null;
    try {
      await stopped.stop().catch((error) => {
        if (isRecording) throw error; // one that reached its time may refuse a second stop
      });
      const { uri } = stopped;
      return uri ? { uri, type: 'audio/mp4', extension: 'm4a', durationMs } : null;
    } finally {
      stopped.release();
    }
  },

  /** Lets go of the microphone, also of one that is just starting, and drops what it heard. */
  cancel(): void {
    takeTicket();
    recorder?.release();
    recorder = null;
    longestMs = 0;
  },
};
