import { OverlayPortal } from '../OverlayPortal';
import { useLeaving } from '../useLeaving';
import { ReportForm } from './ReportForm';
import { useReportDialogStore } from './useReportDialogStore';

export function ReportDialog() {
  const report = useReportDialogStore();
  const { drawn, isOpen, opening, showing } = useLeaving(report.visible ? report : null);
  if (!drawn) return null;
  return (
    <OverlayPortal key={opening}>
      <ReportForm key={showing} report={drawn} isOpen={isOpen} />
    </OverlayPortal>
  );
}
