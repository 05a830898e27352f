import { OverlayPortal } from '../OverlayPortal';
import { useLeaving } from '../useLeaving';
import { OVERLAY_LEAVE_MS } from '../useOpenProgress';
import { ReportForm } from './ReportForm';
import { useReportDialogStore } from './useReportDialogStore';

export function ReportDialog() {
  const report = useReportDialogStore();
  const { drawn, isOpen, opening, showing } = useLeaving(
    report.visible ? report : null,
    OVERLAY_LEAVE_MS,
  );
  if (!drawn) return null;
  return (
    <OverlayPortal key={opening}>
      <ReportForm key={showing} report={drawn} isOpen={isOpen} />
    </OverlayPortal>
  );
}
