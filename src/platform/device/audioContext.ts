import { type AudioBufferSourceNode, AudioContext } from 'react-native-audio-api';

export type { AudioBufferSourceNode, AudioContext };

/** On a phone, sound of any other sample rate would play at the wrong speed. */
export function createAudioContext(sampleRate: number): AudioContext {
  return new AudioContext({ sampleRate });
}

export function onSourceEnded(source: AudioBufferSourceNode, handler: () => void): void {
  source.onEnded = handler;
}
