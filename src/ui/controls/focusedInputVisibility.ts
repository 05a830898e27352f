import { createContext, useContext } from 'react';
import type { HostInstance } from 'react-native';

/** Without an input it takes the one that has the focus. */
export type RequestFocusedInputVisible = (input?: HostInstance | null) => void;

export const FocusedInputVisibilityContext = createContext<RequestFocusedInputVisible | undefined>(
  undefined,
);

/** Nothing outside a keyboard-aware scroll view. */
export function useRequestFocusedInputVisible(): RequestFocusedInputVisible | undefined {
  return useContext(FocusedInputVisibilityContext);
}
