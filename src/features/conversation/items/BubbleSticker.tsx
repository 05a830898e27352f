import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { STICKER_BROKEN_PLACEHOLDER_URL } from '@/shared/chat/sessions';
import { ImageShower } from '@/ui/media/ImageShower';
import { CHAT_BUBBLE_RADIUS } from '../chat-skin/constants';
import { useBubbleMediaPressHandlers } from '../menu/useBubbleMediaPressHandlers';

type BubbleStickerProps = { sourceUrl?: string };

export const BubbleSticker = memo(function BubbleSticker({
  sourceUrl = STICKER_BROKEN_PLACEHOLDER_URL,
}: BubbleStickerProps) {
  const { onLongPress } = useBubbleMediaPressHandlers({});
  return (
    <ImageShower
      uri={sourceUrl}
      mediaScene="chat.sticker"
      contentFit="contain"
      emptyMessage="暂无此表情"
      errorMessage="表情加载失败"
      accessibilityLabel="表情"
      imageStyle={styles.picture}
      pressableStyle={styles.frame}
      borderRadius={CHAT_BUBBLE_RADIUS}
      onLongPress={onLongPress}
    />
  );
});

const styles = StyleSheet.create({
  frame: { marginTop: 4, overflow: 'hidden', borderRadius: CHAT_BUBBLE_RADIUS },
  picture: { width: 100, height: 100 },
});
