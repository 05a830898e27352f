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

/**
 * If `dismisses` is false, returns props that keep the focus in the text field when the control is
 * tapped in a browser.
 */
export function keepKeyboardProps(dismisses: boolean | undefined): object {
  return Platform.OS === 'web' && dismisses === false ? KEEP_FOCUS_PROPS : {};
}
