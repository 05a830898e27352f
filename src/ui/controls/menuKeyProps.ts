import { type GestureResponderEvent, Platform, type PressableProps } from 'react-native';

type ContextMenuEvent = GestureResponderEvent & { nativeEvent: { pointerType?: string } };

/** In a browser the keyboard's menu key and a right click do what a long press does. */
export function menuKeyProps(onLongPress: PressableProps['onLongPress']): object {
  if (Platform.OS !== 'web' || !onLongPress) return {};
  return {
    onContextMenu: (event: ContextMenuEvent) => {
      // A finger or pen that stays asks for the browser's menu, too, beside its long press.
      if (/touch|pen/.test(event.nativeEvent.pointerType ?? '')) return;
      event.preventDefault();
      event.stopPropagation();
      onLongPress(event);
    },
  };
}
