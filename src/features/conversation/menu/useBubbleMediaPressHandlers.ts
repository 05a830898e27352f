import { useMessageMenuLongPress } from './useMessageMenuLongPress';

type BubbleMediaPressHandlers = { onPress?: () => void; onLongPress?: () => void };

/**
 * Returns press handlers for media in a message row. A long press opens the row's menu, because the
 * row itself doesn't receive touches on the media.
 */
export function useBubbleMediaPressHandlers({
  onPress,
}: {
  onPress?: () => void;
}): BubbleMediaPressHandlers {
  return { onPress, onLongPress: useMessageMenuLongPress() };
}
