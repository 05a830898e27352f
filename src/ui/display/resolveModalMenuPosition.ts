import type { LayoutRectangle } from 'react-native';
import type { EdgeInsets } from 'react-native-safe-area-context';
import { getFreeArea } from './getFreeArea';

type Size = Pick<LayoutRectangle, 'width' | 'height'>;

export function resolveModalMenuPosition(
  anchor: LayoutRectangle,
  panel: Size,
  window: Size,
  insets: EdgeInsets,
  anchorPosition: 'top' | 'bottom',
): { top: number; left: number } {
  const area = getFreeArea(window, insets);
  const wantedTop =
    anchorPosition === 'bottom' ? anchor.y + anchor.height : anchor.y - panel.height;
  const overruns = anchor.x + panel.width > area.right;
  const wantedLeft = overruns ? anchor.x + anchor.width - panel.width : anchor.x;
  return {
    top: Math.max(area.top, Math.min(wantedTop, area.bottom - panel.height)),
    left: Math.max(area.left, wantedLeft),
  };
}
