import { type GestureResponderEvent, Keyboard, Platform } from 'react-native';

export function dismissKeyboard(): void {
  Keyboard.dismiss();
}

type DismissKeyboardPressProps = {
  dismissKeyboard?: boolean;
  onPressIn?: ((event: GestureResponderEvent) => void) | null;
};

export function mergeDismissKeyboardPressProps({
  dismissKeyboard: dismisses = true,
  onPressIn,
}: DismissKeyboardPressProps) {
  return {
    onPressIn: (event: GestureResponderEvent) => {
      if (dismisses) dismissKeyboard();
      onPressIn?.(event);
    },
  };
}

const KEEP_FOCUS_PROPS = {
  onMouseDown: (event: { preventDefault(): void }) => event.preventDefault(),
};

/** In a browser, keeps a tapped control from taking the focus, which closes the keyboard. */
export function keepKeyboardProps(dismisses: boolean | undefined): object {
  return Platform.OS === 'web' && dismisses === false ? KEEP_FOCUS_PROPS : {};
}
