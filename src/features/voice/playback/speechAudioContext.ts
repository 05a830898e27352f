import { type AudioContext, createAudioContext } from '@/platform/device/audioContext';
import { onForegroundChange } from '@/platform/device/foreground';
import { VOICE_MATERIAL_DEFAULT_SAMPLE_RATE } from '@/shared/speech/voice-material';

/** How long the context keeps running after a speech, whose last sounds may still be audible. */
const SUSPEND_DELAY_MS = 1000;

let context: AudioContext | null = null;
let users = 0;
let suspendTimer: ReturnType<typeof setTimeout> | undefined;

/** Resumes and returns the context that all speech shares. Browsers allow this only after a tap. */
export function primeWebSpeechAudioContext(): AudioContext {
  clearTimeout(suspendTimer);
  context ??= createAudioContext(VOICE_MATERIAL_DEFAULT_SAMPLE_RATE);
  context.resume().catch(() => {}); // the playback resumes it again and reports failures
  return context;
}

/**
 * Resumes and returns the shared context. Call `returnSpeechAudioContext` when the speech has
 * ended, because a running context uses power even in silence.
 */
export async function borrowSpeechAudioContext(): Promise<AudioContext> {
  const borrowed = primeWebSpeechAudioContext();
  users += 1;
  try {
    await borrowed.resume();
    return borrowed;
  } catch {
    // Some phones can't resume a context after the user has connected or removed earphones.
    if (context === borrowed) context = null;
    return primeWebSpeechAudioContext();
  }
}

export function returnSpeechAudioContext(): void {
  users -= 1;
  if (users > 0) return;
  clearTimeout(suspendTimer);
  suspendTimer = setTimeout(suspend, SUSPEND_DELAY_MS);
}

function suspend(): void {
  context?.suspend().catch(() => {});
}

// On a phone, timers pause in the background, so the context would keep running.
onForegroundChange((isForeground) => {
  if (!isForeground) suspend();
});
