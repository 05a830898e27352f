import { type AudioBufferSourceNode, AudioContext } from 'react-native-audio-api';

export type { AudioBufferSourceNode, AudioContext };

/** On a phone, sound plays at the wrong speed if its sample rate differs from the context's. */
export function createAudioContext(sampleRate: number): AudioContext {
  return new AudioContext({ sampleRate });
}

/** The library keeps a sound in memory for as long as it has a handler, so the handler is removed. */
export function onSourceEnded(source: AudioBufferSourceNode, handler: () => void): void {
  source.onEnded = () => {
    source.onEnded = null;
    handler();
  };
}
