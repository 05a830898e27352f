import type { PressableProps } from 'react-native';

/** A phone enlarges what can be hit of a control by itself. */
export function HitArea(_: { slop: PressableProps['hitSlop'] }) {
  return null;
}
