import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import type { TypewriterPlayback } from '../types';
import { buildTypingTimeline, getVisibleGraphemeCount, TYPEWRITER_TICK_MS } from './timeline';

/** Returns the part of the text typed so far, or the whole text without an active playback. */
export function useTypewriterText({
  text,
  playback,
}: {
  text: string;
  playback?: TypewriterPlayback;
}): string {
  const { active = false, key, timing } = playback ?? {};
  const baseDelayMs = timing?.baseDelayMs;
  const maxDurationMs = timing?.maxDurationMs;
  // A new key types the same text again.
  const timeline = useMemo(
    () => (active ? buildTypingTimeline(text, { baseDelayMs, maxDurationMs }) : null),
    [active, key, text, baseDelayMs, maxDurationMs],
  );
  const [progress, setProgress] = useState({ timeline, count: 1 });
  const onComplete = useEffectEvent(() => playback?.onComplete?.());

  useEffect(() => {
    if (!timeline) return;
    if (timeline.graphemes.length === 0) {
      onComplete();
      return;
    }
    const startedAt = performance.now();
    const tick = () => {
      const count = getVisibleGraphemeCount(timeline, performance.now() - startedAt);
      setProgress((last) =>
        last.timeline === timeline && last.count === count ? last : { timeline, count },
      );
      if (count === timeline.graphemes.length) onComplete();
      else timer = setTimeout(tick, TYPEWRITER_TICK_MS);
    };
    let timer = setTimeout(tick, TYPEWRITER_TICK_MS);
    return () => clearTimeout(timer);
  }, [timeline]);

  if (!timeline) return text;
  // The count of an earlier timeline would briefly show too much of the new text.
  const count = progress.timeline === timeline ? progress.count : 1;
  return timeline.graphemes.slice(0, count).join('');
}
