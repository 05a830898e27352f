export type RecorderStatus = { isRecording: boolean; durationMs: number };

/** A finished recording. Browsers and phones record in different formats. */
export type RecordedSound = {
  uri: string;
  /** The MIME type without parameters. */
  type: string;
  /** The file name's extension, without a dot. */
  extension: string;
  durationMs: number;
};

export const MICROPHONE_REFUSED_MESSAGE = '请先允许使用麦克风';
