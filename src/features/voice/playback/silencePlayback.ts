import { SpeechPlayback } from './SpeechPlayback';
import { useAudioProgressStore } from './useAudioProgressStore';

/** Stops speech and short sounds, for example before a recording, which would pick them up. */
export function silencePlayback(): void {
  SpeechPlayback.stop();
  const { activeId, stop } = useAudioProgressStore.getState();
  if (activeId !== null) stop(activeId);
}
