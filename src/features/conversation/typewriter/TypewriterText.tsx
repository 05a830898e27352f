import type { ReactNode } from 'react';
import type { TypewriterPlayback } from '../types';
import { useTypewriterText } from './useTypewriterText';

type TypewriterTextProps = {
  text: string;
  playback?: TypewriterPlayback;
  children: (visibleText: string) => ReactNode;
};

export function TypewriterText({ text, playback, children }: TypewriterTextProps): ReactNode {
  return children(useTypewriterText({ text, playback }));
}
