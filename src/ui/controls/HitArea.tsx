import type { PressableProps } from 'react-native';

/** Renders nothing, because a phone applies `hitSlop` itself. */
export function HitArea(_: { slop: PressableProps['hitSlop'] }) {
  return null;
}
