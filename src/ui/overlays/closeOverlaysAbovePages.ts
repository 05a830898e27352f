import { leaveOverlayCoveringsForRoute } from './covering/useOverlayCoveringStore';
import { closeSessionDialog } from './dialog/useDialogStore';
import {
  closePageSheets,
  isPageSheetCovering,
  usePageSheetStore,
} from './pageSheet/usePageSheetStore';
import { useReportDialogStore } from './report/useReportDialogStore';

/**
 * Closes overlays above the pages before a link or notification opens a page. Needed because
 * `OverlayCoveringRouteBridge` doesn't notice a change to another page with the same path.
 */
export function closeOverlaysAbovePages(): void {
  const isSheetInFront = isPageSheetCovering(usePageSheetStore.getState());
  closeSessionDialog();
  leaveOverlayCoveringsForRoute();
  // `leaveOverlayCoveringsForRoute` only suspends sheets, which would later return over another
  // page. A sheet that was already suspended stays, because it may be waiting for a page that it
  // opened.
  if (isSheetInFront) closePageSheets();
  useReportDialogStore.getState().hideDialog();
}
