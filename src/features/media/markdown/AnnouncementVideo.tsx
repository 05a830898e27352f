import { useVideoPlayer } from 'expo-video';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { trackReport } from '@/platform/analytics/track';
import { onEarphonesDisconnect } from '@/platform/device/earphones';
import { watchVideoSize } from '@/platform/device/videoSize';
import { TrackEventType } from '@/shared/analytics/events';
import type { AnnouncementMediaDisplaySize } from '@/shared/media/announcement-size';
import { PlayerView } from '../video/PlayerView';
import { PLAYING_BUFFER } from '../video/playingBuffer';
import { MediaFrame } from './MediaFrame';
import { DEFAULT_MEDIA_ASPECT_RATIO, readAspectRatio } from './resolveMediaLayout';

type AnnouncementVideoProps = {
  /** An absolute URL. */
  uri: string;
  /** Whether the text is in view. The video stops when the text leaves the view. */
  active: boolean;
  displaySize: AnnouncementMediaDisplaySize;
};

export function AnnouncementVideo({ uri, active, displaySize }: AnnouncementVideoProps) {
  const player = useVideoPlayer(uri, (created) => {
    created.loop = true;
    created.bufferOptions = PLAYING_BUFFER;
  });
  const [aspectRatio, setAspectRatio] = useState(
    readAspectRatio(displaySize) ?? DEFAULT_MEDIA_ASPECT_RATIO,
  );
  useEffect(
    () =>
      watchVideoSize(player, uri, (size) =>
        setAspectRatio((known) => readAspectRatio(size) ?? known),
      ),
    [player, uri],
  );

  const isAutoPlaying = active && displaySize.autoPlay === true;
  useEffect(() => {
    if (isAutoPlaying) {
      trackReport({ event: TrackEventType.Expose, name: '公告视频' });
      const frame = requestAnimationFrame(() => player.play());
      return () => cancelAnimationFrame(frame);
    }
    player.pause();
    player.currentTime = 0;
  }, [isAutoPlaying, active, player]);
  useEffect(() => onEarphonesDisconnect(() => player.pause()), [player]);

  return (
    <MediaFrame aspectRatio={aspectRatio} displaySize={displaySize} style={styles.ground}>
      <PlayerView
        player={player}
        style={styles.video}
        contentFit="contain"
        nativeControls
        fullscreenOptions={{ enable: true }}
        allowsPictureInPicture
        // On Android, the default surface ignores rounded corners.
        surfaceType="textureView"
      />
    </MediaFrame>
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: '#000000' },
  // In a browser, a video that is only positioned by its edges keeps its intrinsic size.
  video: { width: '100%', height: '100%' },
});
