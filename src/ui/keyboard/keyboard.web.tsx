import type { ReactNode } from 'react';

/** A browser makes room for its keyboard itself, so the app treats it as closed. */
const CLOSED = { isVisible: false, height: 0 };

export function useKeyboardState<Value>(select: (state: typeof CLOSED) => Value): Value {
  return select(CLOSED);
}

export function KeyboardProvider({ children }: { children: ReactNode }) {
  return children;
}

export { View as KeyboardAvoidingStack, View as KeyboardAvoidingView } from 'react-native';

export const useCoveringKeyboardHeight = () => 0;

export const useOmittedInsetMargin = () => ({ marginBottom: 0 });
