import { type AudioBufferSourceNode, AudioContext } from 'react-native-audio-api';

export type { AudioBufferSourceNode, AudioContext };

/** It plays only sound of this rate: the phone's kit converts nothing. */
export function createAudioContext(sampleRate: number): AudioContext {
  return new AudioContext({ sampleRate });
}

export function onSourceEnded(source: AudioBufferSourceNode, handler: () => void): void {
  source.onEnded = handler;
}
