import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { OverlayPortal } from '@/ui/overlays/OverlayPortal';
import { useLeaving } from '@/ui/overlays/useLeaving';
import { useInitializeAnnouncementCheck } from '../check/useInitializeAnnouncementCheck';
import { useAnnouncementModalStore } from '../useAnnouncementModalStore';
import { AnnouncementModal } from './AnnouncementModal';

/** Shows announcements above the pages. The check for new ones runs while this is mounted. */
export function AnnouncementModalHost() {
  useInitializeAnnouncementCheck();
  const { drawn, isOpen, opening } = useLeaving(
    useAnnouncementModalStore((state) => (state.visible ? state.items : null)),
  );
  return (
    drawn && (
      <OverlayPortal key={opening}>
        <TrackReport name="公告弹框" event={TrackEventType.Expose}>
          <AnnouncementModal items={drawn} isOpen={isOpen} />
        </TrackReport>
      </OverlayPortal>
    )
  );
}
