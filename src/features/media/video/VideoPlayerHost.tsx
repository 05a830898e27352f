import { OverlayLayer } from '@/ui/overlays/OverlayLayer';
import { OverlayPortal } from '@/ui/overlays/OverlayPortal';
import { useExitTransition } from '@/ui/overlays/useExitTransition';
import { FullScreenVideoPlayer } from './FullScreenVideoPlayer';
import { closeFullScreenVideo } from './fullScreenVideo';
import { useFullScreenVideo } from './useFullScreenVideo';

export function VideoPlayerHost() {
  const { visible, uri } = useFullScreenVideo();
  if (visible && !uri) throw new Error('全屏视频已打开但缺少 uri');
  const { rendered, isOpen, layerKey } = useExitTransition(visible ? uri : null);
  return (
    rendered && (
      <OverlayPortal key={layerKey}>
        <OverlayLayer isOpen={isOpen}>
          {isOpen && (
            <FullScreenVideoPlayer key={rendered} uri={rendered} onClose={closeFullScreenVideo} />
          )}
        </OverlayLayer>
      </OverlayPortal>
    )
  );
}
