import { useEffect, useState } from 'react';
import { DOUBLE_TAP_MS } from '../useClosingTap';
import type { PageSheetLayer } from './usePageSheetStore';

/** The open layers and those that a second tap could still go through, bottom first. */
export function useDrawnLayers(stack: readonly PageSheetLayer[]): readonly PageSheetLayer[] {
  const [drawn, setDrawn] = useState(stack);
  const added = stack.filter((layer) => !drawn.includes(layer));
  if (added.length > 0) setDrawn([...drawn, ...added]);

  useEffect(() => {
    const timer = setTimeout(
      () => setDrawn((now) => now.filter((layer) => stack.includes(layer))),
      DOUBLE_TAP_MS, // the leaving motion is shorter
    );
    return () => clearTimeout(timer);
  }, [stack]);

  return drawn;
}
