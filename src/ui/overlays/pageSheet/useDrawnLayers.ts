import { useEffect, useState } from 'react';
import { OVERLAY_LEAVE_MS } from '../useOpenProgress';
import type { PageSheetLayer } from './usePageSheetStore';

/** The open layers and those still sliding away, bottom first. */
export function useDrawnLayers(stack: readonly PageSheetLayer[]): readonly PageSheetLayer[] {
  const [drawn, setDrawn] = useState(stack);
  const added = stack.filter((layer) => !drawn.includes(layer));
  if (added.length > 0) setDrawn([...drawn, ...added]);

  useEffect(() => {
    const timer = setTimeout(
      () => setDrawn((now) => now.filter((layer) => stack.includes(layer))),
      OVERLAY_LEAVE_MS,
    );
    return () => clearTimeout(timer);
  }, [stack]);

  return drawn;
}
