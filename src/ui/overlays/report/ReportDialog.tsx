import { OverlayPortal } from '../OverlayPortal';
import { useExitTransition } from '../useExitTransition';
import { ReportForm } from './ReportForm';
import { useReportDialogStore } from './useReportDialogStore';

export function ReportDialog() {
  const report = useReportDialogStore();
  const { rendered, isOpen, layerKey, contentKey } = useExitTransition(
    report.visible ? report : null,
  );
  if (!rendered) return null;
  return (
    <OverlayPortal key={layerKey}>
      <ReportForm key={contentKey} report={rendered} isOpen={isOpen} />
    </OverlayPortal>
  );
}
