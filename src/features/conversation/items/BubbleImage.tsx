import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { ImageShower } from '@/ui/media/ImageShower';
import { openImageGallery } from '@/ui/overlays/gallery/imageGallery';
import { CHAT_BUBBLE_RADIUS } from '../chat-skin/constants';
import { useBubbleMediaPressHandlers } from '../menu/useBubbleMediaPressHandlers';

export const BubbleImage = memo(function BubbleImage({ uri = '' }: { uri?: string }) {
  const handlers = useBubbleMediaPressHandlers({
    onPress: () => openImageGallery({ imageUrls: [uri.trim()] }),
  });
  return (
    <TrackReport name="查看聊天图片" event={TrackEventType.Click}>
      <ImageShower
        uri={uri}
        mediaScene="chat.image"
        accessibilityLabel="图片"
        imageStyle={styles.picture}
        pressableStyle={styles.frame}
        borderRadius={CHAT_BUBBLE_RADIUS}
        {...handlers}
      />
    </TrackReport>
  );
});

const styles = StyleSheet.create({
  frame: { marginTop: 4, overflow: 'hidden', borderRadius: CHAT_BUBBLE_RADIUS },
  picture: { width: 200, height: 200 },
});
