import { useMessageMenuLongPress } from './useMessageMenuLongPress';

type BubbleMediaPressHandlers = { onPress?: () => void; onLongPress?: () => void };

/**
 * Returns press handlers for media inside a bubble, where the row receives no touches. A long press
 * doesn't trigger `onPress` on release, so it never opens the media as well.
 */
export function useBubbleMediaPressHandlers({
  onPress,
}: {
  onPress?: () => void;
}): BubbleMediaPressHandlers {
  return { onPress, onLongPress: useMessageMenuLongPress() };
}
