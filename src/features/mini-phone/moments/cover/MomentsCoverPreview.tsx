import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { ColorTone } from '@/shared/color-tone';
import { SystemBars } from '@/ui/chrome/SystemBars';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { ImageExt } from '@/ui/media/ImageExt';

type MomentsCoverPreviewProps = {
  uri?: string;
  onClose: () => void;
  /** Undefined if the viewer may not change the cover. */
  onChange?: () => void;
};

export function MomentsCoverPreview({ uri, onClose, onChange }: MomentsCoverPreviewProps) {
  const window = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  const [ratio, setRatio] = useState<number>();
  const height = ratio ? window.width * ratio : window.height;

  return (
    <>
      <SystemBars tone={ColorTone.Light} />
      <ScrollViewExt contentContainerStyle={styles.content}>
        <PressableExt accessibilityLabel="收起朋友圈封面" onPress={onClose} style={styles.picture}>
          <ImageExt
            uri={uri}
            preset="gallery"
            contentFit="contain"
            accessibilityLabel="朋友圈封面预览"
            style={{ width: window.width, height }}
            onLoad={({ source }) => {
              if (source.width > 0 && source.height > 0) setRatio(source.height / source.width);
            }}
          />
        </PressableExt>
      </ScrollViewExt>
      {onChange && (
        <TrackReport name="换封面" event={TrackEventType.Click}>
          <PressableExt
            accessibilityLabel="换封面"
            onPress={onChange}
            style={[styles.change, { bottom: Math.max(bottom, 16) + 12 }]}
          >
            <Icon name="image-outline" size={22} color="#FFFFFF" />
            <Text style={styles.changeLabel}>换封面</Text>
          </PressableExt>
        </TrackReport>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center' },
  // Fills the page, so that a tap beside the image also closes the preview.
  picture: { flexGrow: 1, justifyContent: 'center' },
  change: {
    position: 'absolute',
    right: 12,
    alignItems: 'center',
    gap: 4,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  changeLabel: { fontSize: 12, lineHeight: 16, color: '#FFFFFF' },
});
