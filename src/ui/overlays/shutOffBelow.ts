import type { HostInstance } from 'react-native';

/** Nobody walks through a phone's screen with a Tab key. */
export function shutOffBelow(_layer: HostInstance): () => void {
  return () => {};
}
