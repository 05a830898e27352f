import type { ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';

/** A browser makes room for its keyboard itself, so the app treats it as closed. */
const CLOSED = { isVisible: false, height: 0 };

export function useKeyboardState<Value>(select: (state: typeof CLOSED) => Value): Value {
  return select(CLOSED);
}

export function KeyboardProvider({ children }: { children: ReactNode }) {
  return children;
}

type KeyboardAvoidingViewProps = ViewProps & {
  behavior?: 'height' | 'padding' | 'position' | 'translate-with-padding';
  keyboardVerticalOffset?: number;
};

export function KeyboardAvoidingView({
  behavior: _,
  keyboardVerticalOffset: __,
  ...rest
}: KeyboardAvoidingViewProps) {
  return <View {...rest} />;
}
