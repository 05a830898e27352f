import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PendingAttachment } from '@/features/conversation/types';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { ImageExt } from '@/ui/media/ImageExt';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { CURRENT_THEME } from '@/ui/theme/theme';

type PendingAttachmentStripProps = {
  attachments: readonly PendingAttachment[];
  onRemove: (id: string) => void;
};

export const PendingAttachmentStrip = memo(function PendingAttachmentStrip({
  attachments,
  onRemove,
}: PendingAttachmentStripProps) {
  if (attachments.length === 0) return null;
  return (
    <TrackReport name="待发送聊天媒体" event={TrackEventType.Expose}>
      <ScrollViewExt
        horizontal
        keyboardDismissMode="none"
        keyboardShouldPersistTaps="always"
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        contentContainerStyle={styles.content}
      >
        {attachments.map(({ id, uri }) => (
          <View key={id}>
            <ImageExt uri={uri} contentFit="cover" style={styles.thumbnail} />
            <TrackReport name="移除待发送聊天媒体" event={TrackEventType.Click}>
              <PressableExt
                accessibilityLabel="移除媒体"
                dismissKeyboard={false}
                hitSlop={{ top: 12, right: 12, bottom: 16, left: 16 }}
                onPress={() => onRemove(id)}
                style={styles.remove}
              >
                <Icon name="close" size={12} color="#FFFFFF" />
              </PressableExt>
            </TrackReport>
          </View>
        ))}
        {/* Removing an item moves the next one below the finger. */}
        <DoubleTapShield key={attachments.length} />
      </ScrollViewExt>
    </TrackReport>
  );
});

const REMOVE_OVERLAP = 5;

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  content: { gap: 8, paddingHorizontal: 12, paddingTop: 7 + REMOVE_OVERLAP, paddingBottom: 3 },
  thumbnail: {
    width: 68,
    height: 68,
    borderRadius: 8,
    backgroundColor: CURRENT_THEME.colors.outline,
  },
  remove: {
    position: 'absolute',
    top: -REMOVE_OVERLAP,
    right: -REMOVE_OVERLAP,
    alignItems: 'center',
    justifyContent: 'center',
    width: 18,
    height: 18,
    borderRadius: 9,
    backgroundColor: 'rgba(0, 0, 0, 0.62)',
  },
});
