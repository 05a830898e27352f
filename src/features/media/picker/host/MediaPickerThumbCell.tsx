import { memo, useState } from 'react';
import { Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ImageExt } from '@/ui/media/ImageExt';
import { useTheme } from '@/ui/theme/useTheme';
import { useMediaPickerStore } from '../useMediaPickerStore';
import { mediaPickerStyles as styles } from './mediaPickerStyles';

type MediaPickerThumbCellProps = {
  id: string;
  uri: string;
  isVideo: boolean;
  size: number;
  index: number;
  onPressPreview?: (index: number) => void;
};

/**
 * A photo or video in a grid. Subscribes only to its own position in the selection, to avoid
 * needless re-renders.
 */
export const MediaPickerThumbCell = memo(function MediaPickerThumbCell({
  id,
  uri,
  isVideo,
  size,
  index,
  onPressPreview,
}: MediaPickerThumbCellProps) {
  const { colors } = useTheme();
  const selectionNumber = useMediaPickerStore((state) => state.selectedIds.indexOf(id) + 1);
  const isSelected = selectionNumber > 0;
  const kind = isVideo ? '视频' : '图片';
  const picture = isVideo ? <MediaPickerVideoPlaceholder /> : <Picture id={id} uri={uri} />;
  return (
    <View style={{ width: size, height: size, backgroundColor: colors.surface }}>
      {onPressPreview ? (
        <TrackReport name={`预览${kind}`} event={TrackEventType.Click}>
          <PressableExt
            accessibilityLabel={`预览第 ${index + 1} 项`}
            onPress={() => onPressPreview(index)}
            style={styles.cellPicture}
          >
            {picture}
          </PressableExt>
        </TrackReport>
      ) : (
        picture
      )}
      {isSelected && <View style={styles.chosenVeil} />}
      <TrackReport name={`选择${kind}`} event={TrackEventType.Click}>
        <PressableExt
          accessibilityRole="checkbox"
          accessibilityLabel={`选择第 ${index + 1} 项`}
          accessibilityState={{ checked: isSelected }}
          onPress={() => useMediaPickerStore.getState().toggleSelectAsset(id)}
          style={styles.ringArea}
        >
          <View style={[styles.ring, isSelected && { backgroundColor: colors.primary }]}>
            {isSelected && <Text style={styles.ringText}>{selectionNumber}</Text>}
          </View>
        </PressableExt>
      </TrackReport>
    </View>
  );
});

const Picture = memo(function Picture({ id, uri }: { id: string; uri: string }) {
  const { colors } = useTheme();
  const [hasFailed, setHasFailed] = useState(false);
  if (hasFailed) {
    return (
      <View style={styles.placeholder}>
        <Icon name="image-off-outline" color={colors.textPlaceholder} />
      </View>
    );
  }
  return (
    <ImageExt
      source={{ uri }}
      recyclingKey={id}
      // Library images are already on the device, so a disk cache would only duplicate them.
      cachePolicy="memory"
      onError={() => setHasFailed(true)}
      style={styles.cellPicture}
    />
  );
});

function MediaPickerVideoPlaceholder() {
  const { colors } = useTheme();
  return (
    <View style={styles.placeholder}>
      <Text style={[styles.placeholderText, { color: colors.onSurface }]}>视频</Text>
    </View>
  );
}
