import { Platform, type ScrollViewProps } from 'react-native';
import { dismissKeyboard } from './dismissKeyboard';
import { useWebScrollOnScroll } from './useWebScrollOnScroll';

type ScrollDragProps = Pick<
  ScrollViewProps,
  'keyboardDismissMode' | 'onScroll' | 'onScrollBeginDrag'
>;

/**
 * Returns the props that close the keyboard when the user drags a scroll view or list.
 * react-native-web treats every scroll as a drag, so a list that scrolls to its new rows would take
 * the focus from the user's text field. In a browser, the app therefore detects drags itself.
 */
export function useScrollDrag({
  keyboardDismissMode = 'on-drag',
  onScroll,
  onScrollBeginDrag,
}: ScrollDragProps): ScrollDragProps {
  const handleScroll = useWebScrollOnScroll(onScroll, (event) => {
    if (keyboardDismissMode === 'on-drag') dismissKeyboard();
    onScrollBeginDrag?.(event);
  });
  return {
    keyboardDismissMode: Platform.OS === 'web' ? 'none' : keyboardDismissMode,
    onScroll: handleScroll,
    onScrollBeginDrag,
  };
}
