import { type AudioContext, createAudioContext } from '@/platform/device/audioContext';
import { VOICE_MATERIAL_DEFAULT_SAMPLE_RATE } from '@/shared/speech/voice-material';

/** The end of a speech is still on its way to the ear when its last buffer counts as played. */
const REST_AFTER_MS = 1000;

let context: AudioContext | null = null;
let users = 0;
let rest: ReturnType<typeof setTimeout> | undefined;

/** The one context of all speech, awake. A browser lets it sound only after a user's touch. */
export function primeWebSpeechAudioContext(): AudioContext {
  clearTimeout(rest);
  context ??= createAudioContext(VOICE_MATERIAL_DEFAULT_SAMPLE_RATE);
  context.resume().catch(() => {}); // whoever starts a sound waits for it and hears of a failure
  return context;
}

/** Awake until it is given back by everyone: an open loudspeaker costs power even in silence. */
export function borrowSpeechAudioContext(): AudioContext {
  const borrowed = primeWebSpeechAudioContext();
  users += 1;
  return borrowed;
}

export function returnSpeechAudioContext(): void {
  users -= 1;
  if (users > 0) return;
  clearTimeout(rest);
  rest = setTimeout(() => context?.suspend().catch(() => {}), REST_AFTER_MS);
}
