export const SPEECH_SAMPLE_RATE = 24_000;

const SYLLABLE_SAMPLES = 0.17 * SPEECH_SAMPLE_RATE;
const SPOKEN = /[\p{L}\p{N}]/u;
const PAUSES = '，。！？；：、…—,.!?;:';

/** The two main resonances of a, e, i, o and u, in Hz. */
const VOWELS: [low: number, high: number][] = [
  [800, 1250],
  [500, 1850],
  [320, 2300],
  [480, 900],
  [350, 750],
];
const MAX_OVERTONE_HZ = 3200;

/**
 * The four tones of Chinese: level, rising, dipping and falling. Each function returns the pitch at
 * a position in the syllable (from 0 to 1), in semitones relative to the voice's pitch.
 */
const TONES: ((at: number) => number)[] = [
  () => 3,
  (at) => 6 * at - 2,
  (at) => 14 * (at - 0.5) ** 2 - 4,
  (at) => 4 - 8 * at,
];

export type VoiceSound = {
  /** In Hz. */
  pitch: number;
  /** 1 is normal speed. */
  rate?: number;
};

/**
 * Generates babble: a syllable for each Chinese character, letter or digit, and silence for
 * punctuation. The code point determines the vowel and the tone.
 */
export function* speak(
  text: string,
  { pitch, rate = 1 }: VoiceSound,
): Generator<Int16Array<ArrayBuffer>> {
  const length = Math.round(SYLLABLE_SAMPLES / rate);
  const characters = [...text].filter(
    (character) => SPOKEN.test(character) || PAUSES.includes(character),
  );
  if (characters.length === 0) yield new Int16Array(length);
  for (const character of characters) {
    yield SPOKEN.test(character) ? speakSyllable(character, pitch, length) : new Int16Array(length);
  }
}

export function synthesizeSpeech(text: string, sound: VoiceSound): Int16Array<ArrayBuffer> {
  return Int16Array.from([...speak(text, sound)].flatMap((syllable) => [...syllable]));
}

function speakSyllable(character: string, pitch: number, length: number): Int16Array<ArrayBuffer> {
  const code = character.codePointAt(0) ?? 0;
  const [low, high] = VOWELS[code % VOWELS.length] ?? [0, 0];
  const tone = TONES[code % TONES.length] ?? (() => 0);
  const overtones = Array.from({ length: Math.floor(MAX_OVERTONE_HZ / pitch) }, (_, index) => {
    const frequency = (index + 1) * pitch;
    const near = (peak: number) => Math.exp(-(((frequency - peak) / 180) ** 2));
    return near(low) + near(high) / 2 + 0.1;
  });
  const loudness = (0.7 * 32767) / overtones.reduce((sum, strength) => sum + strength, 0);

  let phase = 0;
  return Int16Array.from({ length }, (_, sample) => {
    const at = sample / length;
    phase += (2 * Math.PI * pitch * 2 ** (tone(at) / 12)) / SPEECH_SAMPLE_RATE;
    const wave = overtones.reduce(
      (sum, strength, index) => sum + strength * Math.sin((index + 1) * phase),
      0,
    );
    return wave * loudness * Math.sin(Math.PI * at ** 0.6);
  });
}

export function makeWavFile(speech: Int16Array<ArrayBuffer>): File {
  const header = Buffer.alloc(44);
  header.write('RIFF', 0);
  header.writeUInt32LE(36 + speech.byteLength, 4);
  header.write('WAVEfmt ', 8);
  header.writeUInt32LE(16, 16); // length of the format data
  header.writeUInt16LE(1, 20); // uncompressed
  header.writeUInt16LE(1, 22); // mono
  header.writeUInt32LE(SPEECH_SAMPLE_RATE, 24);
  header.writeUInt32LE(SPEECH_SAMPLE_RATE * 2, 28); // bytes per second
  header.writeUInt16LE(2, 32); // bytes per sample
  header.writeUInt16LE(16, 34); // bits per sample
  header.write('data', 36);
  header.writeUInt32LE(speech.byteLength, 40);
  return new File([header, speech], 'speech.wav', { type: 'audio/wav' });
}
