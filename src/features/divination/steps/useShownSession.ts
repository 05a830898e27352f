import { useRef } from 'react';
import { useDivinationStore } from '../session/useDivinationStore';

/**
 * Returns the divination in progress. After it ends, returns the last one, so that a closing page
 * doesn't change.
 */
export function useShownSession() {
  const session = useDivinationStore(({ currentSession }) => currentSession);
  const shown = useRef(session);
  if (session) shown.current = session;
  return shown.current;
}
