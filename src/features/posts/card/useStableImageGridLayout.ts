import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { GRID_GAP, getEstimatedGridWidth, getImageGridColumns } from './imageGrid';

/** All grids in a feed have the same width, so a new one starts with the last measured width. */
let lastMeasuredWidth = 0;

export function useStableImageGridLayout(count: number) {
  const window = useWindowDimensions();
  const [measuredWidth, setMeasuredWidth] = useState(lastMeasuredWidth);
  const width = measuredWidth || getEstimatedGridWidth(window.width);
  const cols = getImageGridColumns(count);

  const handleLayout = (newWidth: number) => {
    if (newWidth <= 0) return;
    lastMeasuredWidth = newWidth;
    if (Math.abs(newWidth - width) > 0.5) setMeasuredWidth(newWidth);
  };
  return { cols, cellSize: (width - (cols - 1) * GRID_GAP) / cols, gap: GRID_GAP, handleLayout };
}
