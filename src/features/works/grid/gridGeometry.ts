import { useWindowDimensions } from 'react-native';

export const discoveryConfig = { listColumnCount: 2 } as const;

/** The space between the columns of a works grid. Cards have a bottom margin of the same size. */
export const DISCOVERY_LIST_GAP = 2;

export function getDiscoveryGridCellWidth({
  screenWidth,
  columnCount,
  gap = DISCOVERY_LIST_GAP,
}: {
  screenWidth: number;
  columnCount: number;
  gap?: number;
}): number {
  if (columnCount <= 1) return screenWidth;
  return Math.floor((screenWidth - gap * (columnCount - 1)) / columnCount);
}

export function useDiscoveryScreenDimensions(): { width: number; height: number } {
  const { width, height } = useWindowDimensions();
  return { width, height };
}
