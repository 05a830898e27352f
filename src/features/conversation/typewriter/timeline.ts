import {
  TYPEWRITER_BASE_DELAY_MS,
  TYPEWRITER_MAX_DURATION_MS,
} from '@/platform/user/habit/typewriterSpeeds';
import { segmentGraphemes } from '@/shared/util/graphemes';
import type { TypewriterTiming } from '../types';

export const TYPEWRITER_TICK_MS = 32;

export type TypewriterTimeline = {
  graphemes: readonly string[];
  /** When each grapheme becomes visible, in ascending order. */
  revealAtMs: readonly number[];
  durationMs: number;
};

/**
 * Returns when each character of a text appears. A text that would exceed `maxDurationMs` is typed
 * faster, at an even pace.
 */
export function buildTypingTimeline(
  text: string,
  {
    baseDelayMs = TYPEWRITER_BASE_DELAY_MS,
    maxDurationMs = TYPEWRITER_MAX_DURATION_MS,
  }: TypewriterTiming = {},
): TypewriterTimeline {
  const graphemes = segmentGraphemes(text);
  const naturalMs = graphemes.length * baseDelayMs;
  const durationMs = Math.min(naturalMs, Math.max(0, maxDurationMs));
  const scale = naturalMs > 0 ? durationMs / naturalMs : 1;
  return {
    graphemes,
    revealAtMs: graphemes.map((_, index) => Math.round(index * baseDelayMs * scale)),
    durationMs,
  };
}

export function getVisibleGraphemeCount(
  { graphemes, revealAtMs, durationMs }: TypewriterTimeline,
  elapsedMs: number,
): number {
  if (elapsedMs >= durationMs) return graphemes.length;
  let low = 0;
  let high = revealAtMs.length;
  while (low < high) {
    const middle = (low + high) >> 1;
    if ((revealAtMs[middle] ?? 0) <= elapsedMs) low = middle + 1;
    else high = middle;
  }
  return low;
}
