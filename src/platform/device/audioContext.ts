import { type AudioBufferSourceNode, AudioContext } from 'react-native-audio-api';

export type { AudioBufferSourceNode, AudioContext };

/** On a phone, sound plays at the wrong speed if its sample rate differs from the context's. */
export function createAudioContext(sampleRate: number): AudioContext {
  return new AudioContext({ sampleRate });
}

export function onSourceEnded(source: AudioBufferSourceNode, handler: () => void): void {
  source.onEnded = handler;
}
