import { useEffect, useState } from 'react';
import { DOUBLE_TAP_MS } from './useClosingTap';
import { useLayerCount } from './useLayerCount';

/**
 * Keeps what has just closed on screen for its leaving motion, and until no second tap can follow.
 * `showing` counts all that has been shown. `opening` counts the layers for it: what takes the place
 * of an open thing takes its layer too, unless another layer lies above by now.
 */
export function useLeaving<Shown>(current: Shown | null) {
  const isOpen = current !== null;
  const [state, setState] = useState({ drawn: current, isOpen, opening: 0, showing: 0, layer: 0 });
  if (isOpen !== state.isOpen || (isOpen && current !== state.drawn)) {
    const { layers } = useLayerCount.getState();
    const needsLayer = isOpen && (!state.isOpen || layers > state.layer);
    setState({
      drawn: current ?? state.drawn,
      isOpen,
      opening: state.opening + (needsLayer ? 1 : 0),
      showing: state.showing + (isOpen ? 1 : 0),
      layer: needsLayer ? layers + 1 : state.layer,
    });
  }

  useEffect(() => {
    if (isOpen) return;
    // The leaving motion is shorter.
    const timer = setTimeout(() => setState((now) => ({ ...now, drawn: null })), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, [isOpen]);

  return state;
}
