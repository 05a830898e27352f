import { createContext, useContext } from 'react';

/** Opens the menu of the surrounding row. Null if there is no such row or it has no menu. */
export const MessageMenuLongPressContext = createContext<(() => void) | null>(null);

export function useMessageMenuLongPress(): (() => void) | undefined {
  return useContext(MessageMenuLongPressContext) ?? undefined;
}
