import { execFile } from 'node:child_process';
import { promisify } from 'node:util';

/** The synthesizer generates 22,050 samples per second, so speech is slightly faster and higher. */
export const SPEECH_SAMPLE_RATE = 24_000;

const LOWEST_FEMALE_HZ = 175;
/**
 * The synthesizer's voices, and the pitch in Hz for which their middle setting is used. Voices
 * sound slightly lower than their `pitch`, so that users can raise even the highest ones.
 */
const MALE = { variants: ['m1', 'm2', 'm6', 'm7'], middlePitch: 110 };
const FEMALE = { variants: ['f2', 'f1', 'f3', 'f5'], middlePitch: 213 };
/** Symbols that the synthesizer would read out in English or treat as phonetic script. */
const UNSPOKEN = /[^\p{L}\p{N}\s，。！？；：、…—,.!?;:'’]+/gu;

export type VoiceSound = {
  /** In Hz. It also determines the gender and the timbre. */
  pitch: number;
  /** Raises or lowers the voice without changing its timbre. */
  pitchFactor?: number;
  /** 1 is normal speed. */
  rate?: number;
};

/**
 * Returns a WAV file in which the text is read aloud in Mandarin. The synthesizer runs in its own
 * process, so that a long text doesn't block the server. The app must not contain it, because it
 * includes eSpeak NG, which is under the GPL.
 */
export async function synthesizeSpeech(
  text: string,
  { pitch, pitchFactor = 1, rate = 1 }: VoiceSound,
): Promise<File> {
  const { variants, middlePitch } = pitch < LOWEST_FEMALE_HZ ? MALE : FEMALE;
  const octaves = Math.log2((pitch * pitchFactor) / middlePitch);
  const { stdout: wav } = await promisify(execFile)(
    process.execPath,
    [
      require.resolve('text2wav'),
      '-z', // no pause after a text without a full stop
      `-vsit/cmn+${variants[pitch % variants.length]}`, // similar pitches differ in timbre
      `-p${Math.max(Math.round(50 + 65 * octaves), 0)}`, // the synthesizer limits it to 99
      `-s${Math.round(40 + 156 * rate)}`, // measured: twice the rate takes half the time
      '--',
      text.replace(UNSPOKEN, ' '),
    ],
    { encoding: 'buffer', maxBuffer: Number.POSITIVE_INFINITY },
  );
  wav.writeUInt32LE(SPEECH_SAMPLE_RATE, 24);
  wav.writeUInt32LE(SPEECH_SAMPLE_RATE * 2, 28); // bytes per second
  return new File([wav], 'speech.wav', { type: 'audio/wav' });
}
