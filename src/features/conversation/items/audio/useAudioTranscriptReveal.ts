import { useEffect, useState } from 'react';

export const AUDIO_TRANSCRIPT_REVEAL_MS = 400;

/** Controls the transcript of a voice message. Each time it is opened, a spinner appears first. */
export function useAudioTranscriptReveal({
  revealToken,
  collapsed,
}: {
  revealToken: number;
  collapsed: boolean;
}) {
  const [shownToken, setShownToken] = useState(0);
  const showPanel = revealToken !== 0 && !collapsed;
  const visible = showPanel && shownToken === revealToken;

  useEffect(() => {
    if (!showPanel) return;
    const timer = setTimeout(() => setShownToken(revealToken), AUDIO_TRANSCRIPT_REVEAL_MS);
    return () => clearTimeout(timer);
  }, [revealToken, showPanel]);

  return { showPanel, loading: showPanel && !visible, visible };
}
