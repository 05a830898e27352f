import { FullScreenVideoPlayer } from './FullScreenVideoPlayer';
import { closeFullScreenVideo } from './fullScreenVideo';
import { useFullScreenVideo } from './useFullScreenVideo';

export function VideoPlayerHost() {
  const { visible, uri } = useFullScreenVideo();
  if (!visible) return null;
  if (!uri) throw new Error('全屏视频已打开但缺少 uri');
  return <FullScreenVideoPlayer key={uri} uri={uri} onClose={closeFullScreenVideo} />;
}
