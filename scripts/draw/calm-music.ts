import { mkdir, writeFile } from 'node:fs/promises';

const FOLDER = 'assets/audios';
const SAMPLE_RATE = 22_050;
const SECONDS = 48;
const KBPS = 48;
/** Each loop fades in and out, so that its restart isn't abrupt. */
const FADE_SECONDS = 2.5;

/**
 * Returns the level of the sound wave at a time, given in seconds. `encode` limits the level to the
 * range from -1 to 1.
 */
type Sound = (time: number) => number;

const wave = (frequency: number, time: number) => Math.sin(2 * Math.PI * frequency * time);
const mix =
  (sounds: readonly Sound[]): Sound =>
  (time) =>
    sounds.reduce((sum, sound) => sum + sound(time), 0);

/** Creates a sustained tone that swells and fades once every `breath` seconds. */
const pad =
  (frequency: number, level: number, breath: number, phase = 0): Sound =>
  (time) => {
    const swell = 0.6 + 0.4 * Math.sin(2 * Math.PI * (time / breath + phase));
    const detuned =
      wave(frequency, time) + wave(frequency * 1.003, time) + 0.3 * wave(frequency * 2, time);
    return (level * swell * detuned) / 2.3;
  };

function plucks(notes: readonly [start: number, frequency: number][], level: number): Sound {
  return (time) =>
    notes.reduce((sum, [start, frequency]) => {
      const age = time - start;
      if (age < 0 || age > 6) return sum;
      const loudness = Math.min(1, age / 0.02) * Math.exp(-age * 0.9);
      return sum + level * loudness * (wave(frequency, age) + 0.25 * wave(frequency * 2, age));
    }, 0);
}

/** Creates a sequence of chords, each of which fades into the next. */
function chords(all: readonly (readonly number[])[], level: number): Sound {
  const length = SECONDS / all.length;
  const voices = all.map((chord) =>
    mix(chord.map((note, index) => pad(note, level, 8, index / 4))),
  );
  return (time) =>
    voices.reduce((sum, voice, index) => {
      const distance = Math.abs(time - (index + 0.5) * length) / length;
      const share = Math.max(0, Math.min(1, 1.5 - 2 * distance));
      return share === 0 ? sum : sum + voice(time) * share * share * (3 - 2 * share);
    }, 0);
}

const SCALE = [293.66, 329.63, 392, 440, 493.88, 587.33];
const MELODY = [0, 2, 3, 5, 4, 2, 3, 1, 0, 3, 2, 5, 3, 4, 2, 0, 1, 2, 0];

const TRACKS: Record<string, Sound> = {
  weightless: mix([
    chords(
      [
        [110, 164.81, 220, 277.18],
        [92.5, 138.59, 220, 277.18],
        [73.42, 146.83, 220, 293.66],
        [82.41, 123.47, 207.65, 329.63],
      ],
      0.16,
    ),
    pad(55, 0.1, 12),
  ]),
  'music-for-cats': mix([
    plucks(
      MELODY.map((note, index) => [2 + index * 2.3, SCALE[note] ?? 0]),
      0.2,
    ),
    chords(
      [
        [146.83, 220],
        [98, 196],
        [110, 164.81],
        [146.83, 220],
      ],
      0.14,
    ),
    // A low purr.
    (time) => 0.05 * wave(48, time) * (0.6 + 0.4 * wave(0.4, time)) * (0.7 + 0.3 * wave(12, time)),
  ]),
  '963hz-crown-chakra-sleep': mix([
    pad(107, 0.18, 16),
    pad(160.5, 0.14, 12, 0.3),
    pad(321, 0.1, 9.6, 0.6),
    pad(481.5, 0.05, 8, 0.1),
    pad(963, 0.03, 6, 0.5),
  ]),
};

async function encode(sound: Sound): Promise<Buffer> {
  // With `require`, this package exports nothing.
  const { Mp3Encoder } = await import('@breezystack/lamejs');
  const samples = new Int16Array(SAMPLE_RATE * SECONDS);
  for (let index = 0; index < samples.length; index += 1) {
    const time = index / SAMPLE_RATE;
    const fade = Math.min(1, time / FADE_SECONDS, (SECONDS - time) / FADE_SECONDS);
    samples[index] = Math.max(-1, Math.min(1, sound(time) * fade)) * 32_000;
  }
  const encoder = new Mp3Encoder(1, SAMPLE_RATE, KBPS);
  return Buffer.concat(
    [encoder.encodeBuffer(samples), encoder.flush()].map((part) => Buffer.from(part)),
  );
}

/** Writes the quiet loops that play during meditation and divination. */
async function writeMusic(): Promise<void> {
  await mkdir(FOLDER, { recursive: true });
  for (const [name, sound] of Object.entries(TRACKS)) {
    await writeFile(`${FOLDER}/${name}.mp3`, await encode(sound));
  }
}

void writeMusic();
