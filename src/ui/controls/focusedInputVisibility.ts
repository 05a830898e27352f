import { createContext, useContext } from 'react';
import type { HostInstance } from 'react-native';

/** Scrolls a text field into view, by default the focused one. */
export type RequestFocusedInputVisible = (input?: HostInstance | null) => void;

export const FocusedInputVisibilityContext = createContext<RequestFocusedInputVisible | undefined>(
  undefined,
);

/** Returns undefined outside a keyboard-aware scroll view. */
export function useRequestFocusedInputVisible(): RequestFocusedInputVisible | undefined {
  return useContext(FocusedInputVisibilityContext);
}
