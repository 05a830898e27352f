import { useRef } from 'react';

export const DOUBLE_TAP_MS = 300;

/**
 * Returns the tap handler that closes a layer, for a component that is mounted while the layer is
 * open. It ignores the second tap of the double tap that opened the layer.
 */
export function useClosingTap(onClose: () => void): () => void {
  const openedAt = useRef(Date.now());
  return () => {
    if (Date.now() - openedAt.current > DOUBLE_TAP_MS) onClose();
  };
}
