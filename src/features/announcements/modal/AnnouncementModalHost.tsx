import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { OverlayPortal } from '@/ui/overlays/OverlayPortal';
import { useExitTransition } from '@/ui/overlays/useExitTransition';
import { useInitializeAnnouncementCheck } from '../check/useInitializeAnnouncementCheck';
import { useAnnouncementModalStore } from '../useAnnouncementModalStore';
import { AnnouncementModal } from './AnnouncementModal';

/** Shows announcements above the pages. The check for new ones runs while this is mounted. */
export function AnnouncementModalHost() {
  useInitializeAnnouncementCheck();
  const { rendered, isOpen, layerKey } = useExitTransition(
    useAnnouncementModalStore((state) => (state.visible ? state.items : null)),
  );
  return (
    rendered && (
      <OverlayPortal key={layerKey}>
        <TrackReport name="公告弹框" event={TrackEventType.Expose} enabled={isOpen}>
          <AnnouncementModal items={rendered} isOpen={isOpen} />
        </TrackReport>
      </OverlayPortal>
    )
  );
}
