import { useMessageMenuLongPress } from './useMessageMenuLongPress';

type BubbleMediaPressHandlers = { onPress?: () => void; onLongPress?: () => void };

/**
 * Returns the press handlers for media inside a bubble, which receive the touches instead of the
 * row. A long press doesn't trigger `onPress` on release, so it never opens the media as well.
 */
export function useBubbleMediaPressHandlers({
  onPress,
}: {
  onPress?: () => void;
}): BubbleMediaPressHandlers {
  return { onPress, onLongPress: useMessageMenuLongPress() };
}
