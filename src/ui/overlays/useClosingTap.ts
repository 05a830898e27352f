import { useRef } from 'react';

export const DOUBLE_TAP_MS = 300;

/**
 * Returns a tap handler that closes a layer. It ignores the second tap of the double tap that
 * opened the layer. The component must therefore mount when the layer opens.
 */
export function useClosingTap(onClose: () => void): () => void {
  const openedAt = useRef(Date.now());
  return () => {
    if (Date.now() - openedAt.current > DOUBLE_TAP_MS) onClose();
  };
}
