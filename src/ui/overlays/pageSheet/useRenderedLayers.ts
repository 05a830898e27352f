import { useEffect, useState } from 'react';
import { DOUBLE_TAP_MS } from '../useClosingTap';
import type { PageSheetLayer } from './usePageSheetStore';

/**
 * Returns the open layers from bottom to top. Closed ones stay long enough to catch the second tap
 * of a double tap.
 */
export function useRenderedLayers(stack: readonly PageSheetLayer[]): readonly PageSheetLayer[] {
  const [rendered, setRendered] = useState(stack);
  const added = stack.filter((layer) => !rendered.includes(layer));
  if (added.length > 0) setRendered([...rendered, ...added]);

  useEffect(() => {
    const timer = setTimeout(
      () => setRendered((now) => now.filter((layer) => stack.includes(layer))),
      DOUBLE_TAP_MS, // longer than the closing animation
    );
    return () => clearTimeout(timer);
  }, [stack]);

  return rendered;
}
