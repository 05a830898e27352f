import { SpeechPlayback } from './SpeechPlayback';
import { stopActiveSound } from './useAudioProgressStore';

/** Stops speech and short sounds, for example before a recording, which would pick them up. */
export function silencePlayback(): void {
  SpeechPlayback.stop();
  stopActiveSound();
}
