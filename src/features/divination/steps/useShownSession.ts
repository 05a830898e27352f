import { useRef } from 'react';
import { useDivinationStore } from '../session/useDivinationStore';

/** The divination in progress. A page that leaves because it has ended stays as it was meanwhile. */
export function useShownSession() {
  const session = useDivinationStore(({ currentSession }) => currentSession);
  const shown = useRef(session);
  if (session) shown.current = session;
  return shown.current;
}
