import { SpeechPlayback } from './SpeechPlayback';
import { useAudioProgressStore } from './useAudioProgressStore';

/** Ends speech and short sounds alike, as before a recording, which would hear them. */
export function silencePlayback(): void {
  SpeechPlayback.stop();
  const { activeId, stop } = useAudioProgressStore.getState();
  if (activeId !== null) stop(activeId);
}
