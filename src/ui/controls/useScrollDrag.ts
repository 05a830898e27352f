import { Platform, type ScrollViewProps } from 'react-native';
import { dismissKeyboard } from './dismissKeyboard';
import { useWebScrollOnScroll } from './useWebScrollOnScroll';

type ScrollDragProps = Pick<
  ScrollViewProps,
  'keyboardDismissMode' | 'onScroll' | 'onScrollBeginDrag'
>;

/**
 * The part of a scroll view's or list's props that has to do with dragging, which closes the
 * keyboard. In a browser the toolkit takes every scroll for a drag, so that a list following its new
 * rows would take the focus from whoever is typing: there the app itself tells them apart.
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
