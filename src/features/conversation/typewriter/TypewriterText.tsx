import type { ReactNode } from 'react';
import type { TypewriterPlayback } from '../types';
import { useTypewriterText } from './useTypewriterText';

type TypewriterTextProps = {
  text: string;
  playback?: TypewriterPlayback;
  /** Draws the part that has been typed so far. */
  children: (visibleText: string) => ReactNode;
};

export function TypewriterText({ text, playback, children }: TypewriterTextProps): ReactNode {
  return children(useTypewriterText({ text, playback }));
}
