import { leaveOverlayCoveringsForRoute } from './covering/useOverlayCoveringStore';
import { closeSessionDialog } from './dialog/useDialogStore';
import {
  closePageSheets,
  isPageSheetCovering,
  usePageSheetStore,
} from './pageSheet/usePageSheetStore';
import { useReportDialogStore } from './report/useReportDialogStore';

/**
 * Closes the overlays above the pages before a link or notification opens a page.
 * `OverlayCoveringRouteBridge` isn't enough, because it only notices a new path, not new parameters
 * such as the id of another post.
 */
export function closeOverlaysAbovePages(): void {
  const isSheetInFront = isPageSheetCovering(usePageSheetStore.getState());
  closeSessionDialog();
  leaveOverlayCoveringsForRoute();
  // `leaveOverlayCoveringsForRoute` only suspends an open sheet, which could then reappear over the
  // wrong page. A sheet that was suspended before stays, because the user may return to it from a
  // page that it opened.
  if (isSheetInFront) closePageSheets();
  useReportDialogStore.getState().hideDialog();
}
