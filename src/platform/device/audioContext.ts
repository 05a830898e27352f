import { type AudioBufferSourceNode, AudioContext } from 'react-native-audio-api';

export type { AudioBufferSourceNode, AudioContext };

/** Creates a context for sound of this sample rate. The phone's library doesn't resample. */
export function createAudioContext(sampleRate: number): AudioContext {
  return new AudioContext({ sampleRate });
}

export function onSourceEnded(source: AudioBufferSourceNode, handler: () => void): void {
  source.onEnded = handler;
}
