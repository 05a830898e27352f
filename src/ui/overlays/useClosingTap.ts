import { useRef } from 'react';

export const DOUBLE_TAP_MS = 300;

/**
 * What a tap does that closes a layer, for a component that lives as long as the layer is open. The
 * second tap of a double tap does nothing: it lands on what the first one has opened.
 */
export function useClosingTap(onClose: () => void): () => void {
  const openedAt = useRef(Date.now());
  return () => {
    if (Date.now() - openedAt.current > DOUBLE_TAP_MS) onClose();
  };
}
