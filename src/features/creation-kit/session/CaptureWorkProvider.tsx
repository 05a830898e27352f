import { createContext, type ReactNode, useContext } from 'react';
import type { CaptureWork } from './captureOpening';

const CaptureWorkContext = createContext<CaptureWork | null>(null);

/** Tells the sections of a form whose draft they are writing, for their late answers. */
export function CaptureWorkProvider({
  captureWork,
  children,
}: {
  /** Of one identity: `() => captureOpening(useCharacterCreateStore)`, made outside the component. */
  captureWork: CaptureWork;
  children: ReactNode;
}) {
  return <CaptureWorkContext.Provider value={captureWork}>{children}</CaptureWorkContext.Provider>;
}

export function useCaptureWork(): CaptureWork {
  const captureWork = useContext(CaptureWorkContext);
  if (!captureWork) {
    throw new Error('A section of a creation form stands outside of CaptureWorkProvider');
  }
  return captureWork;
}
