import { createContext, type ReactNode, useContext } from 'react';
import type { CaptureWork } from './captureOpening';

const CaptureWorkContext = createContext<CaptureWork | null>(null);

/** Lets the sections of a form check whether a late response still belongs to the open work. */
export function CaptureWorkProvider({
  captureWork,
  children,
}: {
  /**
   * For example `() => captureOpening(useCharacterCreateStore)`. Pass the same function on each
   * render, to avoid re-rendering the form.
   */
  captureWork: CaptureWork;
  children: ReactNode;
}) {
  return <CaptureWorkContext.Provider value={captureWork}>{children}</CaptureWorkContext.Provider>;
}

export function useCaptureWork(): CaptureWork {
  const captureWork = useContext(CaptureWorkContext);
  if (!captureWork) {
    throw new Error('useCaptureWork must be used inside a CaptureWorkProvider');
  }
  return captureWork;
}
