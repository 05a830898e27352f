import { createContext, useContext } from 'react';

/** Opens the menu of the row around; null outside a row and in one without a menu. */
export const MessageMenuLongPressContext = createContext<(() => void) | null>(null);

export function useMessageMenuLongPress(): (() => void) | undefined {
  return useContext(MessageMenuLongPressContext) ?? undefined;
}
