import { OverlayLayer } from '@/ui/overlays/OverlayLayer';
import { OverlayPortal } from '@/ui/overlays/OverlayPortal';
import { useLeaving } from '@/ui/overlays/useLeaving';
import { FullScreenVideoPlayer } from './FullScreenVideoPlayer';
import { closeFullScreenVideo } from './fullScreenVideo';
import { useFullScreenVideo } from './useFullScreenVideo';

export function VideoPlayerHost() {
  const { visible, uri } = useFullScreenVideo();
  if (visible && !uri) throw new Error('全屏视频已打开但缺少 uri');
  const { drawn, isOpen, opening } = useLeaving(visible ? uri : null);
  return (
    drawn && (
      <OverlayPortal key={opening}>
        <OverlayLayer isOpen={isOpen}>
          {isOpen && (
            <FullScreenVideoPlayer key={drawn} uri={drawn} onClose={closeFullScreenVideo} />
          )}
        </OverlayLayer>
      </OverlayPortal>
    )
  );
}
