import { leaveOverlayCoveringsForRoute } from './covering/useOverlayCoveringStore';
import { closeSessionDialog } from './dialog/useDialogStore';
import {
  closePageSheets,
  isPageSheetCovering,
  usePageSheetStore,
} from './pageSheet/usePageSheetStore';
import { useReportDialogStore } from './report/useReportDialogStore';

/**
 * Closes everything above the pages. Called when a page opens from outside the app, because
 * `OverlayCoveringRouteBridge` doesn't notice a change to another page with the same path.
 */
export function closeOverlaysAbovePages(): void {
  const isSheetInFront = isPageSheetCovering(usePageSheetStore.getState());
  closeSessionDialog();
  leaveOverlayCoveringsForRoute();
  // `leaveOverlayCoveringsForRoute` only suspends sheets, which would later return over another
  // page. A sheet that was already suspended stays, because it waits for a result from the page
  // that it opened.
  if (isSheetInFront) closePageSheets();
  useReportDialogStore.getState().hideDialog();
}
