import { useState } from 'react';
import type { AudioTranscript } from '../items/ChatContentItem';
import type { MessageRowActions } from '../types';

/** Provides the menu actions that show or hide the transcript of a voice message. */
export function useAudioTranscriptMenu(canConvertAudio: boolean) {
  const [audioTranscript, setAudioTranscript] = useState<AudioTranscript>({
    revealToken: 0,
    collapsed: false,
  });
  const { revealToken, collapsed } = audioTranscript;
  const rowActions: MessageRowActions = {
    canConvertAudio,
    audioShown: revealToken > 0 && !collapsed,
    onConvertAudio: () => setAudioTranscript({ revealToken: revealToken + 1, collapsed: false }),
    onCollapseAudio: () => setAudioTranscript({ revealToken, collapsed: true }),
  };
  return { audioTranscript, rowActions };
}
