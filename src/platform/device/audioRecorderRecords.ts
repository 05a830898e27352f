export type RecorderStatus = { isRecording: boolean; durationMs: number };

/** A finished recording. A browser records another format than the phone. */
export type RecordedSound = {
  uri: string;
  /** The MIME type, without parameters. */
  type: string;
  /** For its file name, without a dot. */
  extension: string;
  durationMs: number;
};

export const MICROPHONE_REFUSED_MESSAGE = '请先允许使用麦克风';
