import { type GestureResponderEvent, Platform, type PressableProps } from 'react-native';

type ContextMenuEvent = GestureResponderEvent & { nativeEvent: { pointerType?: string } };

/** Returns props that make the menu key and a right click act like a long press in a browser. */
export function menuKeyProps(onLongPress: PressableProps['onLongPress']): object {
  if (Platform.OS !== 'web' || !onLongPress) return {};
  return {
    onContextMenu: (event: ContextMenuEvent) => {
      // A long touch fires this event as well, but is already handled as a long press.
      if (/touch|pen/.test(event.nativeEvent.pointerType ?? '')) return;
      event.preventDefault();
      event.stopPropagation();
      onLongPress(event);
    },
  };
}
