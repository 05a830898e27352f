import { createContext, type ReactNode, useContext } from 'react';

const InAppContext = createContext(false);

/** Marks its children as screens of a mini phone app. */
export function MiniPhoneInAppScope({ children }: { children: ReactNode }) {
  return <InAppContext value={true}>{children}</InAppContext>;
}

export function useIsMiniPhoneInApp(): boolean {
  return useContext(InAppContext);
}
