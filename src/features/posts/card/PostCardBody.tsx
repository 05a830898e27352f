import { StyleSheet, Text, View } from 'react-native';
import { VideoCover } from '@/features/media/video/VideoCover';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { PostRecord } from '@/shared/social/post';
import { PressableExt } from '@/ui/controls/PressableExt';
import { PRESSED_ROW } from '@/ui/controls/rowPress';
import { openImageGallery } from '@/ui/overlays/gallery/imageGallery';
import { useTheme } from '@/ui/theme/useTheme';
import { PostCardImageGrid } from './PostCardImageGrid';

const PREVIEW_LINES = 5;

type PostCardBodyProps = {
  post: PostRecord;
  showFullContent: boolean;
  /** Called when the user taps the body, except on an image or the video. */
  onPress?: () => void;
};

/** The post's text with its images or video. */
export function PostCardBody({ post, showFullContent, onPress }: PostCardBodyProps) {
  const { colors } = useTheme();
  const { confession_id, content, content_preview, image_urls, video_urls } = post;
  const text = showFullContent ? content : content_preview;
  const isTruncated = !showFullContent && text?.endsWith('...');
  const [video] = video_urls ?? [];
  const imageUrls = image_urls ?? [];

  const body = (
    <>
      {text ? (
        <Text
          numberOfLines={showFullContent ? undefined : PREVIEW_LINES}
          style={[styles.text, { color: colors.textPrimaryOnLight }]}
        >
          {text}
        </Text>
      ) : null}
      {isTruncated && <Text style={[styles.more, { color: colors.secondary }]}>全文</Text>}
      {video ? (
        <VideoCover uri={video} playIconSize={48} style={styles.video} />
      ) : (
        <PostCardImageGrid
          imageUrls={imageUrls}
          onImagePress={(initialIndex) => openImageGallery({ imageUrls, initialIndex })}
        />
      )}
    </>
  );
  return (
    <TrackReport
      name="查看动态"
      event={[TrackEventType.Expose, TrackEventType.Click]}
      exposeKey={confession_id}
      extra={{ confession_id }}
    >
      {onPress ? (
        // Not marked as a button, because screen readers couldn't reach the images inside. The
        // card's menu also opens the post.
        <PressableExt
          accessible={false}
          style={({ pressed }) => [styles.body, pressed && PRESSED_ROW]}
          onPress={onPress}
        >
          {body}
        </PressableExt>
      ) : (
        <View style={styles.body}>{body}</View>
      )}
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  body: { gap: 8, borderRadius: 4 },
  text: { fontSize: 15, lineHeight: 22 },
  more: { alignSelf: 'flex-start', marginTop: -4, fontSize: 15, lineHeight: 22 },
  video: { width: 200, height: 200, borderRadius: 4 },
});
