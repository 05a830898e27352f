import { OverlayPortal } from '@/ui/overlays/OverlayPortal';
import { useLeaving } from '@/ui/overlays/useLeaving';
import { OVERLAY_LEAVE_MS } from '@/ui/overlays/useOpenProgress';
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
