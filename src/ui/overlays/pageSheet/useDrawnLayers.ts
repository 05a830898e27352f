import { useEffect, useState } from 'react';
import { DOUBLE_TAP_MS } from '../useClosingTap';
import type { PageSheetLayer } from './usePageSheetStore';

/**
 * Returns the open layers from bottom to top. Closed ones stay long enough to catch the second tap
 * of a double tap.
 */
export function useDrawnLayers(stack: readonly PageSheetLayer[]): readonly PageSheetLayer[] {
  const [drawn, setDrawn] = useState(stack);
  const added = stack.filter((layer) => !drawn.includes(layer));
  if (added.length > 0) setDrawn([...drawn, ...added]);

  useEffect(() => {
    const timer = setTimeout(
      () => setDrawn((now) => now.filter((layer) => stack.includes(layer))),
      DOUBLE_TAP_MS, // longer than the closing animation
    );
    return () => clearTimeout(timer);
  }, [stack]);

  return drawn;
}
