import { createContext, type ReactNode, useContext } from 'react';

const InAppContext = createContext(false);

/** Marks the screens of an app of the mini phone. */
export function MiniPhoneInAppScope({ children }: { children: ReactNode }) {
  return <InAppContext value={true}>{children}</InAppContext>;
}

export function useIsMiniPhoneInApp(): boolean {
  return useContext(InAppContext);
}
