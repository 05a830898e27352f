import { type PressableProps, View } from 'react-native';

/** Extends the touch area of its parent, because a browser ignores `hitSlop`. */
export function HitArea({ slop }: { slop: PressableProps['hitSlop'] }) {
  if (!slop) return null;
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = typeof slop === 'number' ? { top: slop, right: slop, bottom: slop, left: slop } : slop;
  return (
    <View
      style={{ position: 'absolute', top: -top, right: -right, bottom: -bottom, left: -left }}
    />
  );
}
