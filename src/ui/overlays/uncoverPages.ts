import { leaveOverlayCoveringsForRoute } from './covering/useOverlayCoveringStore';
import { leaveDialog } from './dialog/useDialogStore';
import {
  closePageSheets,
  isPageSheetCovering,
  usePageSheetStore,
} from './pageSheet/usePageSheetStore';
import { useReportDialogStore } from './report/useReportDialogStore';

/**
 * For what opens a page from outside the app. Where it is of the same kind as the one in front, nothing
 * else tells that what lies above is about another user, post or work.
 */
export function uncoverPages(): void {
  const isSheetInFront = isPageSheetCovering(usePageSheetStore.getState());
  leaveDialog();
  leaveOverlayCoveringsForRoute();
  // A sheet only steps aside for that: it would be back once another one closes, over another page. One
  // that had stepped aside before waits for what its user brings from the page that it has opened.
  if (isSheetInFront) closePageSheets();
  useReportDialogStore.getState().hideDialog();
}
