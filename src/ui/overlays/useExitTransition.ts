import { useEffect, useState } from 'react';
import { DOUBLE_TAP_MS } from './useClosingTap';
import { useLayerCount } from './useLayerCount';

/**
 * Keeps closed content on the screen until its closing animation and a possible double tap are
 * over. `contentKey` rises by one with each new content, and `layerKey` with each new layer.
 * Content that replaces open content stays in the same layer, unless another layer has opened in
 * the meantime.
 */
export function useExitTransition<Shown>(current: Shown | null) {
  const isOpen = current !== null;
  const [state, setState] = useState({
    rendered: current,
    isOpen,
    layerKey: 0,
    contentKey: 0,
    layer: 0,
  });
  if (isOpen !== state.isOpen || (isOpen && current !== state.rendered)) {
    const { layers } = useLayerCount.getState();
    const needsLayer = isOpen && (!state.isOpen || layers > state.layer);
    setState({
      rendered: current ?? state.rendered,
      isOpen,
      layerKey: state.layerKey + (needsLayer ? 1 : 0),
      contentKey: state.contentKey + (isOpen ? 1 : 0),
      layer: needsLayer ? layers + 1 : state.layer,
    });
  }

  useEffect(() => {
    if (isOpen || state.rendered === null) return;
    // Longer than the closing animation.
    const timer = setTimeout(() => setState((now) => ({ ...now, rendered: null })), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, [isOpen]);

  return state;
}
