import { createContext, useContext } from 'react';
import type { ViewProps } from 'react-native';
import { useKeyboardState, useReanimatedKeyboardAnimation } from 'react-native-keyboard-controller';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

export { KeyboardProvider, useKeyboardState } from 'react-native-keyboard-controller';

const IsAboveKeyboardContext = createContext(false);

/**
 * Returns a margin that replaces the bottom inset that pages and sheets omit while the keyboard is
 * open. Otherwise, they would jump when it opens and closes.
 */
export function useOmittedInsetMargin(): { marginBottom: number } {
  const { bottom } = useSafeAreaInsets();
  const isOpen = useKeyboardState((state) => state.height > 0);
  return { marginBottom: isOpen ? bottom : 0 };
}

/**
 * Keeps its children above the keyboard. Must extend to the window's lower edge. The library's own
 * view can stay too short after the keyboard has closed or started to float.
 */
export function KeyboardAvoidingView({ style, ...rest }: ViewProps) {
  return <KeyboardAvoidingStack {...rest} style={[style, useOmittedInsetMargin()]} />;
}

/**
 * A `KeyboardAvoidingView` for the navigation stack. The pages add `useOmittedInsetMargin`
 * themselves, because on Android a new size of the stack reaches them a few frames late.
 */
export function KeyboardAvoidingStack({ style, ...rest }: ViewProps) {
  const { bottom } = useSafeAreaInsets();
  const { height } = useReanimatedKeyboardAnimation();
  const padding = useAnimatedStyle(() => ({ paddingBottom: Math.max(0, -height.value - bottom) }));
  return (
    <IsAboveKeyboardContext value>
      <Animated.View {...rest} style={[style, padding]} />
    </IsAboveKeyboardContext>
  );
}

/** Returns the height of the open keyboard, or 0 inside a `KeyboardAvoidingView`. */
export function useCoveringKeyboardHeight(): number {
  const height = useKeyboardState((state) => state.height);
  return useContext(IsAboveKeyboardContext) ? 0 : height;
}
