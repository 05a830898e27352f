import type { LayoutRectangle } from 'react-native';

const WINDOW_MARGIN = 8;

type Size = Pick<LayoutRectangle, 'width' | 'height'>;

export function resolveModalMenuPosition(
  anchor: LayoutRectangle,
  panel: Size,
  window: Size,
  anchorPosition: 'top' | 'bottom',
): { top: number; left: number } {
  const wantedTop =
    anchorPosition === 'bottom' ? anchor.y + anchor.height : anchor.y - panel.height;
  const lowestTop = window.height - WINDOW_MARGIN - panel.height;
  const overruns = anchor.x + panel.width > window.width - WINDOW_MARGIN;
  const wantedLeft = overruns ? anchor.x + anchor.width - panel.width : anchor.x;
  return {
    top: Math.max(WINDOW_MARGIN, Math.min(wantedTop, lowestTop)),
    left: Math.max(WINDOW_MARGIN, wantedLeft),
  };
}
