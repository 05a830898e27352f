import { useEffect, useState } from 'react';

/**
 * Keeps what has just closed on screen for its leaving motion. `showing` counts all that has been
 * shown; `opening` stays the same when another thing takes the place of an open one.
 */
export function useLeaving<Shown>(current: Shown | null, leaveMs: number) {
  const isOpen = current !== null;
  const [state, setState] = useState({ drawn: current, isOpen, opening: 0, showing: 0 });
  if (isOpen !== state.isOpen || (isOpen && current !== state.drawn)) {
    setState({
      drawn: current ?? state.drawn,
      isOpen,
      opening: state.opening + (isOpen && !state.isOpen ? 1 : 0),
      showing: state.showing + (isOpen ? 1 : 0),
    });
  }

  useEffect(() => {
    if (isOpen) return;
    const timer = setTimeout(() => setState((now) => ({ ...now, drawn: null })), leaveMs);
    return () => clearTimeout(timer);
  }, [isOpen]);

  return state;
}
