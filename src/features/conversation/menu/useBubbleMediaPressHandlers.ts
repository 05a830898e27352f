import { useMessageMenuLongPress } from './useMessageMenuLongPress';

type BubbleMediaPressHandlers = { onPress?: () => void; onLongPress?: () => void };

/**
 * For media inside a bubble, which take the touches from the row's own press area. A press area
 * with a long press reports no press after it, so letting go never opens the media as well.
 */
export function useBubbleMediaPressHandlers({
  onPress,
}: {
  onPress?: () => void;
}): BubbleMediaPressHandlers {
  return { onPress, onLongPress: useMessageMenuLongPress() };
}
